import { AccessPill } from './AccessPill'

const CENTRED = { alignSelf: 'center' } as const

/** What a post costs. */
export const PostPrice = ({ coin }: { coin?: number }) => (
  <AccessPill
    layout={CENTRED}
    access={coin ? { state: 'LOCKED', reason: null, purchaseAllowed: true, priceCoins: coin } : null}
  />
)

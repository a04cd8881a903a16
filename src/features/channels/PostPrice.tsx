import { AccessPill } from './AccessPill'

const CENTRED = { alignSelf: 'center' } as const

/** The price of a post in coins, or that it is free. */
export const PostPrice = ({ coin }: { coin?: number }) => (
  <AccessPill
    layout={CENTRED}
    access={coin ? { state: 'LOCKED', reason: null, purchaseAllowed: true, priceCoins: coin } : null}
  />
)

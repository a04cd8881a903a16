import { AccessPill } from './AccessPill'

const CENTRED = { alignSelf: 'center' } as const

/** A badge with the price of a post in coins. Without `coin`, it says that the post is free. */
export const PostPrice = ({ coin }: { coin?: number }) => (
  <AccessPill
    layout={CENTRED}
    access={coin ? { state: 'LOCKED', reason: null, purchaseAllowed: true, priceCoins: coin } : null}
  />
)

import { AccessPill } from './AccessPill'

/** What a post costs. */
export const PostPrice = ({ coin }: { coin?: number }) => (
  <AccessPill
    access={coin ? { state: 'LOCKED', reason: null, purchaseAllowed: true, priceCoins: coin } : null}
  />
)

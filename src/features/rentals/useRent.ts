import { useVorda } from '@/client/useVorda'
import type { AvailableCoinOffer, CoinPurchase } from '@/contract/commerce'
import { useVisibleRef } from '@/design/sheet/useVisibleRef'
import { purchaseOffer, takeUnheardCoins } from './purchaseOffer'
import { useRentalToasts } from './useRentalToasts'

/** Pays for an offer with coins. Viewers who have gone on to something else hear of a failure by the title. */
export function useRent() {
  const viewerId = useVorda().viewer?.id ?? ''
  const news = useRentalToasts()
  const seen = useVisibleRef()
  return async (offer: AvailableCoinOffer, title: string): Promise<CoinPurchase> => {
    const purchase = await purchaseOffer(viewerId, offer).catch((failure: unknown) => {
      if (!seen.current) news.onFailed(title, failure)
      throw failure
    })
    /** The page tells of them. */
    offer.episodeIds.forEach(id => takeUnheardCoins(viewerId, id))
    return purchase
  }
}

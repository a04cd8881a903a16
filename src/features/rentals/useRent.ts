import { useVorda } from '@/client/useVorda'
import type { AvailableCoinOffer, CoinPurchase } from '@/contract/commerce'
import { useInSight } from '@/design/sheet/useInSight'
import { purchaseOffer, takeUnheardCoins } from './purchaseOffer'
import { useRentalNews } from './useRentalNews'

/** Pays for an offer with coins. Viewers who have gone on to something else hear of a failure by the title. */
export function useRent() {
  const viewerId = useVorda().viewer?.id ?? ''
  const news = useRentalNews()
  const seen = useInSight()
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

import { useVorda } from '@/client/useVorda'
import type { AvailableCoinOffer, CoinPurchase } from '@/contract/commerce'
import { useVisibleRef } from '@/design/sheet/useVisibleRef'
import { purchaseOffer, takeUnreportedCoins } from './purchaseOffer'
import { useRentalToasts } from './useRentalToasts'

/** Returns a function that pays for an offer with coins. A toast reports a failure if the page is left. */
export function useRent() {
  const viewerId = useVorda().viewer?.id ?? ''
  const toasts = useRentalToasts()
  const seen = useVisibleRef()
  return async (offer: AvailableCoinOffer, title: string): Promise<CoinPurchase> => {
    const purchase = await purchaseOffer(viewerId, offer).catch((failure: unknown) => {
      if (!seen.current) toasts.onFailed(title, failure)
      throw failure
    })
    /** The calling page reports these coins, so no other page has to. */
    offer.episodeIds.forEach(id => takeUnreportedCoins(viewerId, id))
    return purchase
  }
}

import { useVorda } from '@/client/useVorda'
import type { AvailableCoinOffer, CoinPurchase } from '@/contract/commerce'
import { useVisibleRef } from '@/design/sheet/useVisibleRef'
import { purchaseOffer, takeUnreportedCoins } from './purchaseOffer'
import { useRentalToasts } from './useRentalToasts'

/**
 * Returns a function that pays for an offer with coins. If it fails after the viewer has left the page, a
 * toast says so.
 */
export function useRent() {
  const viewerId = useVorda().viewer?.id ?? ''
  const toasts = useRentalToasts()
  const visibleRef = useVisibleRef()
  return async (offer: AvailableCoinOffer, title: string): Promise<CoinPurchase> => {
    const purchase = await purchaseOffer(viewerId, offer).catch((failure: unknown) => {
      if (!visibleRef.current) toasts.onFailed(title, failure)
      throw failure
    })
    // Marks the coins as reported, so that no other page shows them. The caller opens the receipt, or shows a
    // toast if the viewer has left the page.
    offer.episodeIds.forEach(id => takeUnreportedCoins(viewerId, id))
    return purchase
  }
}

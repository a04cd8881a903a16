import type { AvailableCoinOffer, CoinPurchase } from '@/contract/commerce'
import type { PurchaseInput } from '@/contract/commerceInputs'
import { isAlreadyOwnedError, isUnconfirmedPurchaseError, purchaseOutcome } from './purchaseOutcome'
import { purchaseStorageKey } from './rentalOffers'

type Offer = Readonly<Pick<AvailableCoinOffer, 'id' | 'version' | 'coins' | 'episodeIds'>>

interface PurchaseServices {
  send: (body: PurchaseInput, viewerId: string) => Promise<CoinPurchase>
  intentKey: (viewerId: string, scope: string) => Promise<string>
  clearIntent: (viewerId: string, scope: string) => Promise<void>
}

/** Creates an error with a code that the app can explain to the viewer. */
const createPurchaseError = (code: 'AUTO_RENT_OFFER_MISSING' | 'AUTO_RENT_UNCONFIRMED') =>
  Object.assign(new Error(code), { code })

/**
 * Buys offers with coins. However often the viewer presses, and on whichever screen, coins are spent only
 * once. The device stores the idempotency key of each attempt until its outcome is known, so a repeat after a
 * lost response costs nothing.
 */
export function createPurchases({ send, intentKey, clearIntent }: PurchaseServices) {
  const runningPurchases = new Map<string, Promise<CoinPurchase>>()
  // Offers that may have been charged before the viewer was told, by offer id.
  const unreportedOffers = new Map<string, { viewerId: string; offer: Offer }>()

  const unreportedFor = (viewerId: string, episodeId: string) =>
    [...unreportedOffers.values()].filter(
      entry => entry.viewerId === viewerId && entry.offer.episodeIds.includes(episodeId),
    )
  /** Returns the coins that may have been spent on an episode before the viewer was told, or null. */
  const unreportedCoins = (viewerId: string, episodeId: string): number | null =>
    unreportedFor(viewerId, episodeId).at(-1)?.offer.coins ?? null

  async function buy(viewerId: string, offer: Offer, mayRetry = true): Promise<CoinPurchase> {
    const scope = purchaseStorageKey(offer)
    const idempotencyKey = await intentKey(viewerId, scope)
    const purchase = await send(
      { offerId: offer.id, expectedVersion: offer.version, expectedCoins: offer.coins, idempotencyKey },
      viewerId,
    )
    const outcome = purchaseOutcome(purchase)
    if (outcome === 'pending') throw createPurchaseError('AUTO_RENT_UNCONFIRMED')
    // The purchase has its result, so a failure to delete the key is ignored: for the same key, the service
    // returns the same purchase.
    await clearIntent(viewerId, scope).catch(() => null)
    if (outcome === 'expired' && mayRetry) return buy(viewerId, offer, false)
    if (outcome !== 'paid') throw createPurchaseError('AUTO_RENT_OFFER_MISSING')
    return purchase
  }

  async function buyAndTrack(viewerId: string, offer: Offer) {
    const earlierAttempt = unreportedOffers.get(offer.id)
    unreportedOffers.set(offer.id, { viewerId, offer })
    try {
      return await buy(viewerId, offer)
    } catch (failure) {
      // If the viewer already owns the episode, the earlier attempt has bought it. That attempt stays in
      // `unreportedOffers`, because the viewer has paid its price.
      if (earlierAttempt && isAlreadyOwnedError(failure)) unreportedOffers.set(offer.id, earlierAttempt)
      else if (!isUnconfirmedPurchaseError(failure)) unreportedOffers.delete(offer.id)
      throw failure
    }
  }

  return {
    purchase(viewerId: string, offer: Offer): Promise<CoinPurchase> {
      const key = `${encodeURIComponent(viewerId)} ${purchaseStorageKey(offer)}`
      const runningPurchase =
        runningPurchases.get(key) ?? buyAndTrack(viewerId, offer).finally(() => runningPurchases.delete(key))
      runningPurchases.set(key, runningPurchase)
      return runningPurchase
    },
    unreportedCoins,
    /** Like `unreportedCoins`, but returns the coins only once. Call this to tell the viewer about them. */
    takeUnreportedCoins(viewerId: string, episodeId: string): number | null {
      const coins = unreportedCoins(viewerId, episodeId)
      unreportedFor(viewerId, episodeId).forEach(({ offer }) => unreportedOffers.delete(offer.id))
      return coins
    },
  }
}

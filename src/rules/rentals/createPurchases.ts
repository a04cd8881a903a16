import type { AvailableCoinOffer, CoinPurchase } from '@/contract/commerce'
import type { PurchaseInput } from '@/contract/commerceInputs'
import { isOwnedAlready, isUnconfirmed, purchaseOutcome } from './purchaseOutcome'
import { purchaseIntentScope } from './rentalOffers'

type Offer = Readonly<Pick<AvailableCoinOffer, 'id' | 'version' | 'coins' | 'episodeIds'>>

interface PurchaseServices {
  send: (body: PurchaseInput, viewerId: string) => Promise<CoinPurchase>
  intentKey: (viewerId: string, scope: string) => Promise<string>
  clearIntent: (viewerId: string, scope: string) => Promise<void>
}

/** Errors whose codes have sentences of their own. */
const failed = (code: 'AUTO_RENT_OFFER_MISSING' | 'AUTO_RENT_UNCONFIRMED') =>
  Object.assign(new Error(code), { code })

/**
 * Spends coins on an offer, once however often and from wherever it is asked for. The key of an attempt lies on
 * the device until its outcome is known, so a repeat after a lost answer spends nothing more.
 */
export function createPurchases({ send, intentKey, clearIntent }: PurchaseServices) {
  const running = new Map<string, Promise<CoinPurchase>>()
  /** What may have been paid although nobody has been told so, by offer. */
  const unheard = new Map<string, { viewerId: string; offer: Offer }>()

  const unheardOf = (viewerId: string, episodeId: string) =>
    [...unheard.values()].filter(one => one.viewerId === viewerId && one.offer.episodeIds.includes(episodeId))
  /** The coins that may be spent on an episode although nobody has been told so yet. */
  const unheardCoins = (viewerId: string, episodeId: string): number | null =>
    unheardOf(viewerId, episodeId).at(-1)?.offer.coins ?? null

  async function buy(viewerId: string, offer: Offer, again = true): Promise<CoinPurchase> {
    const scope = purchaseIntentScope(offer)
    const idempotencyKey = await intentKey(viewerId, scope)
    const purchase = await send(
      { offerId: offer.id, expectedVersion: offer.version, expectedCoins: offer.coins, idempotencyKey },
      viewerId,
    )
    const outcome = purchaseOutcome(purchase)
    if (outcome === 'pending') throw failed('AUTO_RENT_UNCONFIRMED')
    /** The coins are spent: a key that stays is answered by the same purchase. */
    await clearIntent(viewerId, scope).catch(() => null)
    if (outcome === 'expired' && again) return buy(viewerId, offer, false)
    if (outcome !== 'paid') throw failed('AUTO_RENT_OFFER_MISSING')
    return purchase
  }

  async function buyKnowingly(viewerId: string, offer: Offer) {
    const earlier = unheard.get(offer.id)
    unheard.set(offer.id, { viewerId, offer })
    try {
      return await buy(viewerId, offer)
    } catch (failure) {
      /** Whoever owns it has paid the earlier price. */
      if (earlier && isOwnedAlready(failure)) unheard.set(offer.id, earlier)
      else if (!isUnconfirmed(failure)) unheard.delete(offer.id)
      throw failure
    }
  }

  return {
    purchase(viewerId: string, offer: Offer): Promise<CoinPurchase> {
      const key = `${encodeURIComponent(viewerId)} ${purchaseIntentScope(offer)}`
      const buying = running.get(key) ?? buyKnowingly(viewerId, offer).finally(() => running.delete(key))
      running.set(key, buying)
      return buying
    },
    unheardCoins,
    /** The same for whoever tells of them now. Nobody does so a second time. */
    takeUnheardCoins(viewerId: string, episodeId: string): number | null {
      const coins = unheardCoins(viewerId, episodeId)
      unheardOf(viewerId, episodeId).forEach(({ offer }) => unheard.delete(offer.id))
      return coins
    },
  }
}

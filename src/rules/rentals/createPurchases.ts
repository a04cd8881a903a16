import type { AvailableCoinOffer, CoinPurchase } from '@/contract/commerce'
import type { PurchaseInput } from '@/contract/commerceInputs'
import { purchaseOutcome, unansweredCharge } from './purchaseOutcome'
import { purchaseIntentScope } from './rentalOffers'

type Offer = Readonly<Pick<AvailableCoinOffer, 'id' | 'version' | 'coins'>>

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
  /** Purchases that have ended without anybody knowing how. */
  const unconfirmed = new Set<string>()
  const ownerOf = (viewerId: string) => `${encodeURIComponent(viewerId)} `
  const keyOf = (viewerId: string, offer: Offer) => ownerOf(viewerId) + purchaseIntentScope(offer)

  async function buy(viewerId: string, offer: Offer, again = true): Promise<CoinPurchase> {
    const scope = purchaseIntentScope(offer)
    const idempotencyKey = await intentKey(viewerId, scope)
    const purchase = await send(
      { offerId: offer.id, expectedVersion: offer.version, expectedCoins: offer.coins, idempotencyKey },
      viewerId,
    )
    const outcome = purchaseOutcome(purchase)
    if (outcome === 'open') throw failed('AUTO_RENT_UNCONFIRMED')
    /** The coins are spent: a key that stays is answered by the same purchase. */
    await clearIntent(viewerId, scope).catch(() => null)
    if (outcome === 'lapsed' && again) return buy(viewerId, offer, false)
    if (outcome !== 'done') throw failed('AUTO_RENT_OFFER_MISSING')
    return purchase
  }

  async function buyKnowingly(viewerId: string, offer: Offer) {
    const key = keyOf(viewerId, offer)
    try {
      const purchase = await buy(viewerId, offer)
      unconfirmed.delete(key)
      return purchase
    } catch (failure) {
      if (unansweredCharge(failure, offer) === null) unconfirmed.delete(key)
      else unconfirmed.add(key)
      throw failure
    } finally {
      running.delete(key)
    }
  }

  return {
    purchase(viewerId: string, offer: Offer): Promise<CoinPurchase> {
      const key = keyOf(viewerId, offer)
      const buying = running.get(key) ?? buyKnowingly(viewerId, offer)
      running.set(key, buying)
      return buying
    },
    /** Whether coins may be spent on the offer that nobody has heard of yet; on any, where it can't be read. */
    mayBePaid(viewerId: string, offer: Offer | null): boolean {
      const open = [...running.keys(), ...unconfirmed]
      return open.some(key => (offer ? key === keyOf(viewerId, offer) : key.startsWith(ownerOf(viewerId))))
    },
  }
}

import type { AvailableCoinOffer, CoinTopUp } from '@/contract/commerce'
import { CREDITED_BRIEF_MS } from '@/features/wallet/CoinsCreditedSheet'
import { createStore } from '@/rules/createStore'
import type { AutoRentReason } from '@/rules/rentals/autoRentReason'
import { delay } from '@/rules/runLater'
import { carryFullscreen } from '@/rules/watch/fullscreenCarry'
import { chargeOf, type RentalCharge } from '../chargeOf'
import { purchaseOffer, takeUnheardCoins } from '../purchaseOffer'
import type { RentalSheetTarget } from '../RentalSheetTarget'
import { reasonOf, rentInstantly } from '../useInstantRent'

/** Coins that have just come. */
export type Credit = Pick<CoinTopUp, 'coins' | 'bonusCoins' | 'offer'>

/**
 *          without the sheet               in the open sheet
 * unpaid   the lock stands                 it asks, or sells the coins that are missing
 * paying   coins are being spent           coins are being spent
 * paid     the episode begins              it says what bought coins have done, and closes
 * unpaid   it plays, and `charge` is told
 */
export interface Rental {
  phase: 'unpaid' | 'paying' | 'paid'
  /** What the sheet is open for. */
  target: RentalSheetTarget | null
  /** The pack that was bought to rent the episode, for as long as its coins do that by themselves. */
  bought: { packId: string; price: number; come: boolean } | null
  credit: Credit | null
  /** Why the episode is not rented yet. */
  reason: AutoRentReason | null
  /** The service has been asked since what is so. */
  rechecked: boolean
  /** What the episode cost when it was last refused. */
  priceBefore: number | null
  /** What was spent, for as long as the page tells of it. */
  charge: RentalCharge | null
}

const LOCKED: Rental = {
  phase: 'unpaid',
  target: null,
  bought: null,
  credit: null,
  reason: null,
  rechecked: false,
  priceBefore: null,
  charge: null,
}

interface RentalOptions {
  viewerId: string
  /** The episode can be watched. */
  onUnlocked: () => void
  /** The episode has cost so much. Viewers who have gone on to something else hear of it by the title. */
  onRented: (charge: RentalCharge, title: string, seen: boolean) => void
  /** Nobody sees that it has failed. */
  onFailed: (title: string, failure: unknown) => void
}

/** Rents the locked episode of a page that plays: by its sheet, or at once for viewers who chose that. */
export function createRental({ viewerId, onUnlocked, onRented, onFailed }: RentalOptions) {
  const state = createStore(LOCKED)
  const update = (changes: Partial<Rental>) => state.set({ ...state.get(), ...changes })
  /** Whether the viewer looks at the page of the episode. */
  let seen = false
  let unlocked = false

  /**
   * The episode is the viewer's, and begins at once. What it has cost is told by whichever page hears of it first; what
   * is left of the coins the wallet says.
   */
  async function goOn({ episodeId, episodeTitle }: RentalSheetTarget) {
    const coins = takeUnheardCoins(viewerId, episodeId)
    state.set({ ...LOCKED, phase: coins === null ? 'unpaid' : 'paid' })
    if (seen) onUnlocked()
    if (coins === null) return
    const charge = await chargeOf(coins, viewerId)
    state.set({ ...LOCKED, charge: seen ? charge : null })
    onRented(charge, episodeTitle, seen)
  }

  /** Pays for what the sheet shows. */
  async function pay(offer: AvailableCoinOffer, bought: Rental['bought'] = null) {
    const { phase, target } = state.get()
    if (phase !== 'unpaid' || !target) return
    update({ phase: 'paying', bought, reason: null, rechecked: false })
    try {
      await purchaseOffer(viewerId, offer)
    } catch (failure) {
      const isTold = seen && state.get().target !== null
      if (!isTold) onFailed(target.episodeTitle, failure)
      return update({ phase: 'unpaid', bought: null, reason: reasonOf(failure), priceBefore: offer.coins })
    }
    if (bought) {
      update({ phase: 'paid' })
      await delay(CREDITED_BRIEF_MS)
    }
    if (seen) carryFullscreen(true)
    await goOn(target)
  }

  return {
    get: state.get,
    subscribe: state.subscribe,
    /** The viewer looks at the page, until what this gives is called. */
    watch() {
      seen = true
      return () => void (seen = false)
    },

    open(target: RentalSheetTarget) {
      if (state.get().phase === 'unpaid') state.set({ ...LOCKED, target })
    },
    /** Rents without the sheet, for no more than was named as the price. */
    async rentInstantly(target: RentalSheetTarget, named: number | null) {
      if (state.get().phase !== 'unpaid') return
      update({ phase: 'paying' })
      const result = await rentInstantly(viewerId, target, named)
      if (result.decision === 'RENT') return goOn(target)
      const { reason, failure } = result
      if (failure && !seen) onFailed(target.episodeTitle, failure)
      state.set({ ...LOCKED, target, reason, priceBefore: named })
    },
    /** A payment under way goes on. Coins that come later wait for a press. */
    close(owned: boolean) {
      const { phase, target } = state.get()
      if (owned && target && phase === 'unpaid') void goOn(target)
      else state.set({ ...LOCKED, phase })
    },
    /** The list of episodes calls a locked one the viewer's. A service that contradicts itself is asked once. */
    findOwned(target: RentalSheetTarget) {
      if (!unlocked) void goOn(target)
      unlocked = true
    },
    watchNow() {
      const { target } = state.get()
      carryFullscreen(true)
      if (target) void goOn(target)
    },
    clearCharge: () => update({ charge: null }),

    pay: (offer: AvailableCoinOffer) => pay(offer),
    /** A pack is being bought to pay so much; null where that has failed. */
    buy(packId: string | null, price = 0) {
      if (packId !== null) update({ bought: { packId, price, come: false } })
      else if (!state.get().bought?.come) update({ bought: null })
    },
    /** Coins have come. Those without a pack were not bought: they wait for a press, as do those of another pack. */
    credited({ packId, coins, bonusCoins, offer }: Credit & Partial<Pick<CoinTopUp, 'packId'>>) {
      const { bought } = state.get()
      const come = packId === undefined ? bought?.come === true : bought?.packId === packId
      update({ credit: { coins, bonusCoins, offer }, bought: bought && { ...bought, come }, reason: null })
    },
    /** The bought coins suffice. They pay no more than the episode cost when they were bought. */
    spend(offer: AvailableCoinOffer) {
      const { bought } = state.get()
      if (!bought?.come) return
      if (offer.coins <= bought.price) void pay(offer, bought)
      else update({ bought: null, reason: 'offer', priceBefore: bought.price })
    },
    /** Nobody waits any more for news of coins that came before. */
    forgetCredit: () => update({ credit: null }),
    rechecked: () => update({ rechecked: true }),
  }
}

export type Renting = ReturnType<typeof createRental>

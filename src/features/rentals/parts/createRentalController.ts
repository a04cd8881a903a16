import type { AvailableCoinOffer, CoinTopUp } from '@/contract/commerce'
import { CREDITED_BRIEF_MS } from '@/features/wallet/CoinsCreditedSheet'
import { createStore } from '@/rules/createStore'
import type { AutoRentReason } from '@/rules/rentals/autoRentReason'
import { delay } from '@/rules/runLater'
import { carryFullscreen } from '@/rules/watch/fullscreenCarry'
import { loadRentalCharge, type RentalCharge } from '../loadRentalCharge'
import { purchaseOffer, takeUnreportedCoins } from '../purchaseOffer'
import type { RentalSheetTarget } from '../RentalSheetTarget'
import { rentalFailureReason, rentInstantly as tryInstantRent } from '../useInstantRent'

/** Coins that were just added to the wallet. */
export type AddedCoins = Pick<CoinTopUp, 'coins' | 'bonusCoins' | 'offer'>

/**
 * What the viewer sees in each `phase`:
 *
 *          sheet closed                     sheet open
 * unpaid   the locked episode               the price and "Rent", or coin packs
 * paying   a busy button                    a busy button
 * paid     the episode starts               the result, then the sheet closes
 *
 * After that, `phase` is `'unpaid'` again and `ChargeToast` shows the cost.
 */
export interface RentalState {
  phase: 'unpaid' | 'paying' | 'paid'
  /** The episode that the sheet is open for; null while the sheet is closed. */
  target: RentalSheetTarget | null
  /**
   * The coin pack that was bought to rent the episode for `price` coins. `credited` is true once the coins of
   * this pack have been added.
   */
  boughtPack: { packId: string; price: number; credited: boolean } | null
  credit: AddedCoins | null
  /** Why the episode is not rented yet. */
  reason: AutoRentReason | null
  /** True once a reload by "Check again" has ended, even if it failed. So check `failed` of the reads too. */
  rechecked: boolean
  /** The price at the last failed attempt to rent. */
  priceBefore: number | null
  /** What `ChargeToast` shows; null when nothing was charged. */
  charge: RentalCharge | null
}

const INITIAL_STATE: RentalState = {
  phase: 'unpaid',
  target: null,
  boughtPack: null,
  credit: null,
  reason: null,
  rechecked: false,
  priceBefore: null,
  charge: null,
}

interface RentalOptions {
  viewerId: string
  /** Called when the episode can be played. */
  onUnlocked: () => void
  /** Called when coins were charged. `isVisible` is false when the viewer has left the page. */
  onRented: (charge: RentalCharge, title: string, isVisible: boolean) => void
  /** Called when a rental fails and the viewer has left the page or sheet that would show it. */
  onFailed: (title: string, failure: unknown) => void
}

/**
 * Rents the locked episode of a watch page, in the sheet or without confirmation, and keeps the state of the
 * rental.
 */
export function createRentalController({ viewerId, onUnlocked, onRented, onFailed }: RentalOptions) {
  const state = createStore(INITIAL_STATE)
  const update = (changes: Partial<RentalState>) => state.set({ ...state.get(), ...changes })
  // True while the page of the episode is in front.
  let isVisible = false
  let hasTriedOwned = false

  /**
   * Plays the episode, which the viewer may watch now. Reports its cost, unless another page has already done
   * so.
   */
  async function playUnlocked({ episodeId, episodeTitle }: RentalSheetTarget) {
    const coins = takeUnreportedCoins(viewerId, episodeId)
    state.set({ ...INITIAL_STATE, phase: coins === null ? 'unpaid' : 'paid' })
    if (isVisible) onUnlocked()
    if (coins === null) return
    const charge = await loadRentalCharge(coins, viewerId)
    state.set({ ...INITIAL_STATE, charge: isVisible ? charge : null })
    onRented(charge, episodeTitle, isVisible)
  }

  /** Rents or buys the offer that the sheet shows. */
  async function pay(offer: AvailableCoinOffer, boughtPack: RentalState['boughtPack'] = null) {
    const { phase, target } = state.get()
    if (phase !== 'unpaid' || !target) return
    update({ phase: 'paying', boughtPack, reason: null, rechecked: false })
    try {
      await purchaseOffer(viewerId, offer)
    } catch (failure) {
      const isFailureShown = isVisible && state.get().target !== null
      if (!isFailureShown) onFailed(target.episodeTitle, failure)
      return update({
        phase: 'unpaid',
        boughtPack: null,
        reason: rentalFailureReason(failure),
        priceBefore: offer.coins,
      })
    }
    if (boughtPack) {
      // The sheet shows the result for a moment before it closes.
      update({ phase: 'paid' })
      await delay(CREDITED_BRIEF_MS)
    }
    // Makes the player of the rented episode open in fullscreen.
    if (isVisible) carryFullscreen(true)
    await playUnlocked(target)
  }

  return {
    get: state.get,
    subscribe: state.subscribe,
    /** Call when the page comes to the front. Returns a function to call when another page covers it. */
    watch() {
      isVisible = true
      return () => void (isVisible = false)
    },

    open(target: RentalSheetTarget) {
      if (state.get().phase === 'unpaid') state.set({ ...INITIAL_STATE, target })
    },
    /**
     * Rents the episode without the sheet. Opens the sheet only if that fails, or if the episode costs more
     * than `shownPrice`, the price that the viewer saw. `shownPrice` is null if they saw none.
     */
    async rentInstantly(target: RentalSheetTarget, shownPrice: number | null) {
      if (state.get().phase !== 'unpaid') return
      update({ phase: 'paying' })
      const result = await tryInstantRent(viewerId, target, shownPrice)
      if (result.decision === 'RENT') return playUnlocked(target)
      const { reason, failure } = result
      if (failure && !isVisible) onFailed(target.episodeTitle, failure)
      state.set({ ...INITIAL_STATE, target, reason, priceBefore: shownPrice })
    },
    /**
     * Closes the sheet. A running payment for the episode continues. If bought coins arrive only after this,
     * they stay in the wallet and don't rent the episode.
     */
    close(owned: boolean) {
      const { phase, target } = state.get()
      if (owned && target && phase === 'unpaid') void playUnlocked(target)
      else state.set({ ...INITIAL_STATE, phase })
    },
    /**
     * Call when the episode list says that the viewer owns the locked episode. Tries to play the episode only
     * once: if the list is wrong, the episode stays locked, and the attempts would never end.
     */
    playOwned(target: RentalSheetTarget) {
      if (!hasTriedOwned) void playUnlocked(target)
      hasTriedOwned = true
    },
    watchNow() {
      const { target } = state.get()
      carryFullscreen(true)
      if (target) void playUnlocked(target)
    },
    clearCharge: () => update({ charge: null }),

    pay: (offer: AvailableCoinOffer) => pay(offer),
    /**
     * Call with the pack and the episode's price when the purchase of a pack starts, and with null when it
     * fails.
     */
    setBoughtPack(packId: string | null, price = 0) {
      if (packId !== null) update({ boughtPack: { packId, price, credited: false } })
      else if (!state.get().boughtPack?.credited) update({ boughtPack: null })
    },
    /**
     * Call when coins were added. Only the coins of `boughtPack` rent the episode without another press.
     */
    credited({ packId, coins, bonusCoins, offer }: AddedCoins & Partial<Pick<CoinTopUp, 'packId'>>) {
      const { boughtPack } = state.get()
      // Coins without a `packId`, such as a check-in's, don't change whether the pack was credited.
      const isPackCredited =
        packId === undefined ? boughtPack?.credited === true : boughtPack?.packId === packId
      update({
        credit: { coins, bonusCoins, offer },
        boughtPack: boughtPack && { ...boughtPack, credited: isPackCredited },
        reason: null,
      })
    },
    /** Rents the episode with the bought coins, unless its price has risen since they were bought. */
    spend(offer: AvailableCoinOffer) {
      const { boughtPack } = state.get()
      if (!boughtPack?.credited) return
      if (offer.coins <= boughtPack.price) void pay(offer, boughtPack)
      else update({ boughtPack: null, reason: 'offer', priceBefore: boughtPack.price })
    },
    /** Removes the line that says how many coins were added. */
    forgetCredit: () => update({ credit: null }),
    rechecked: () => update({ rechecked: true }),
  }
}

export type EpisodeRental = ReturnType<typeof createRentalController>

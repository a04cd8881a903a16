import type { AvailableCoinOffer, CoinTopUp } from '@/contract/commerce'
import type { AccessMode } from '@/contract/envelope'
import { errorCodeOf } from '@/copy/errorKind'
import { createStore } from '@/rules/createStore'
import { autoRentReasonForCode, type AutoRentReason } from '@/rules/rentals/autoRentReason'
import { unansweredCharge } from '@/rules/rentals/purchaseOutcome'
import type { RentalView } from '@/rules/rentals/sheetView'

/** Coins that have just arrived. */
export type Credit = Pick<CoinTopUp, 'coins' | 'bonusCoins' | 'offer'>

export interface RentalSheetState {
  /** In "consent" the viewer decides whether later episodes are rented without a question. */
  step: 'main' | 'consent'
  /** "rent", or the pack whose test top-up runs. */
  busy: string | null
  /** The rental under way was begun by coins that were bought here, not by a press. */
  itself: boolean
  /** Bought coins are there, and pay as soon as they suffice. */
  pays: boolean
  /** Why the episode is not rented yet. */
  reason: AutoRentReason | null
  /** The service has been asked since what is so. */
  rechecked: boolean
  /** What the episode cost when it was last refused. */
  priceBefore: number | null
  /** What may have been charged for it: no answer came. */
  unanswered: number | null
  credit: Credit | null
  /** How the episode is the viewer's, once bought coins have paid for it. */
  done: AccessMode | null
}

/** What the sheet stands on now. */
export interface RentalPage {
  /** What the service says of the episode. */
  found: RentalView
  offer: AvailableCoinOffer | null
  pay: (offer: AvailableCoinOffer) => Promise<unknown>
  /** Reads everything anew. */
  reload: () => Promise<unknown>
  onRented: (coins: number) => void
}

interface RentalSheetOptions extends Pick<RentalSheetState, 'reason' | 'unanswered'> {
  /** Leaves time to read that bought coins have paid for the episode. */
  tell: () => Promise<unknown>
}

/**
 * What is drawn of it. While coins are being spent the sheet stays as it was, and nobody is asked about later
 * episodes who can't pay for this one.
 */
export function shownOf({ busy, step }: Pick<RentalSheetState, 'busy' | 'step'>, found: RentalView) {
  const view = busy === 'rent' ? 'rent' : found
  return { view, step: view === 'rent' ? step : 'main' }
}

/** Rents one episode: at a press, or by itself once coins that were bought for it have come. */
export function createRentalSheet({ reason, unanswered, tell }: RentalSheetOptions) {
  const state = createStore<RentalSheetState>({
    step: 'main',
    busy: null,
    itself: false,
    pays: false,
    reason,
    rechecked: false,
    priceBefore: null,
    unanswered,
    credit: null,
    done: null,
  })
  const update = (changes: Partial<RentalSheetState>) => state.set({ ...state.get(), ...changes })
  let page: RentalPage | null = null
  /** The pack whose purchase began here, until its coins are there or it has failed. */
  let buying: string | null = null

  async function rent(itself: boolean) {
    if (!page?.offer || page.found !== 'rent' || state.get().busy) return
    const { offer } = page
    update({ busy: 'rent', itself, pays: false, reason: null, rechecked: false })
    try {
      await page.pay(offer)
    } catch (failure) {
      update({
        step: 'main',
        itself: false,
        reason: autoRentReasonForCode(errorCodeOf(failure)),
        priceBefore: offer.coins,
        unanswered: unansweredCharge(failure, offer) ?? state.get().unanswered,
      })
      await page.reload()
      return update({ busy: null })
    }
    if (itself) {
      update({ itself: false, done: offer.accessMode })
      await tell()
    }
    /** The page hears of it also when the sheet is closed by now. */
    page.onRented(offer.coins)
  }

  function payItself() {
    if (state.get().pays) void rent(true)
  }

  return {
    get: state.get,
    subscribe: state.subscribe,

    /** Hears what has changed around the sheet. */
    see(now: RentalPage) {
      page = now
      payItself()
    },
    show: (step: RentalSheetState['step']) => update({ step }),
    rent: () => rent(false),

    /** Null where the store did not begin, or where the purchase has failed. */
    buy: (packId: string | null) => void (buying = packId),

    /** Runs a top-up that ends while it is waited for. Nothing else is paid meanwhile. */
    async topUp(packId: string, run: () => Promise<unknown>) {
      buying = packId
      update({ busy: packId })
      await run()
      update({ busy: null })
      payItself()
    },

    /** Coins have come. Those without a pack were not bought: they wait for a press, as do those of another pack. */
    credited({ packId, coins, bonusCoins, offer }: Credit & Partial<Pick<CoinTopUp, 'packId'>>) {
      const pays = packId === undefined ? state.get().pays : packId === buying
      if (packId !== undefined && pays) buying = null
      update({ credit: { coins, bonusCoins, offer }, pays, reason: null, step: 'main' })
      payItself()
    },
    /** Nobody waits any more for news of coins that came before. */
    forgetCredit: () => update({ credit: null }),

    async recheck() {
      await page?.reload()
      update({ rechecked: true })
    },
  }
}

export type RentalSheetDesk = ReturnType<typeof createRentalSheet>

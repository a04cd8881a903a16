import type { AvailableCoinOffer, CoinTopUp } from '@/contract/commerce'
import type { AccessMode } from '@/contract/envelope'
import { errorCodeOf } from '@/copy/errorKind'
import { createStore } from '@/rules/createStore'
import { autoRentReasonForCode, type AutoRentReason } from '@/rules/rentals/autoRentReason'
import { isOwnedAlready, unansweredCharge } from '@/rules/rentals/purchaseOutcome'
import type { RentalView } from '@/rules/rentals/sheetView'

/** Coins that have just arrived. */
export type Credit = Pick<CoinTopUp, 'coins' | 'bonusCoins' | 'offer'>

export interface RentalSheetState {
  /** In "consent" the viewer decides whether later episodes are rented without a question. */
  step: 'main' | 'consent'
  /** "rent", or the pack whose test top-up runs. */
  busy: string | null
  /** What is being paid for, as it was when that began: coins that move are not known until they have been read. */
  paying: Pick<RentalPage, 'offer' | 'balance'> | null
  /** What was on sale last: the episode, or coins for it. It stands while coins that have moved are counted. */
  sells: 'rent' | 'short' | null
  /** The rental under way was begun by coins that were bought here, not by a press. */
  rentsByItself: boolean
  /** Coins that were bought for the episode are there, and rent it as soon as they suffice. */
  boughtToRent: boolean
  /** Why the episode is not rented yet. */
  reason: AutoRentReason | null
  /** The service has been asked since what is so. */
  rechecked: boolean
  /** What the episode cost when it was last refused. */
  priceBefore: number | null
  /** What may have been charged for it: no answer came. */
  unanswered: number | null
  credit: Credit | null
  /** The service has refused to rent what the viewer has already. */
  owned: boolean
  /** How the episode is the viewer's, once bought coins have paid for it. */
  done: AccessMode | null
}

/** What the sheet stands on now. */
export interface RentalPage {
  /** What the service says of the episode. */
  found: RentalView
  offer: AvailableCoinOffer | null
  /** Null while it is not known. */
  balance: number | null
  /** Coins may have been spent on it before the sheet was opened: nobody has heard yet. */
  mayBePaid: boolean
  pay: (offer: AvailableCoinOffer) => Promise<unknown>
  /** Reads everything anew. */
  reload: () => Promise<unknown>
  onRented: (coins: number) => void
}

interface RentalSheetOptions extends Pick<RentalSheetState, 'reason' | 'unanswered'> {
  /** Ends once there was time to read that bought coins have paid for the episode. */
  whileDoneShows: () => Promise<unknown>
}

/**
 * What is drawn of it. While coins are being spent or counted the sheet stays as it was, and nobody is asked about
 * later episodes who can't pay for this one.
 */
export function shownOf(
  { busy, step, owned, sells }: Pick<RentalSheetState, 'busy' | 'step' | 'owned' | 'sells'>,
  found: RentalView,
) {
  const now = busy === 'rent' ? 'rent' : owned ? 'owned' : found
  const counting = now === 'counting'
  const view = counting ? (sells ?? now) : now
  return { view, counting, step: view === 'rent' ? step : 'main' }
}

/** Rents one episode: at a press, or by itself once coins that were bought for it have come. */
export function createRentalSheet({ reason, unanswered, whileDoneShows }: RentalSheetOptions) {
  const state = createStore<RentalSheetState>({
    step: 'main',
    busy: null,
    paying: null,
    sells: null,
    rentsByItself: false,
    boughtToRent: false,
    reason,
    rechecked: false,
    priceBefore: null,
    unanswered,
    credit: null,
    owned: false,
    done: null,
  })
  const update = (changes: Partial<RentalSheetState>) => state.set({ ...state.get(), ...changes })
  let page: RentalPage | null = null
  /** The pack whose purchase began here, until its coins are there or it has failed. */
  let buying: string | null = null

  async function rent(rentsByItself: boolean) {
    if (!page?.offer || page.found !== 'rent' || state.get().busy) return
    const { offer, balance } = page
    const paying = { offer, balance }
    update({ busy: 'rent', paying, rentsByItself, boughtToRent: false, reason: null, rechecked: false })
    try {
      await page.pay(offer)
    } catch (failure) {
      const owned = isOwnedAlready(failure)
      update({
        step: 'main',
        rentsByItself: false,
        owned,
        reason: owned ? null : autoRentReasonForCode(errorCodeOf(failure)),
        priceBefore: offer.coins,
        unanswered: unansweredCharge(failure, offer) ?? state.get().unanswered,
      })
      await page.reload()
      return update({ busy: null, paying: null })
    }
    if (rentsByItself) {
      update({ rentsByItself: false, done: offer.accessMode })
      await whileDoneShows()
    }
    /** The page hears of it also when the sheet is closed by now. */
    page.onRented(offer.coins)
  }

  function rentWithBoughtCoins() {
    if (state.get().boughtToRent) void rent(true)
  }

  return {
    get: state.get,
    subscribe: state.subscribe,

    /** Hears what has changed around the sheet. */
    follow(now: RentalPage) {
      page = now
      const { busy, unanswered: known, sells } = state.get()
      if ((now.found === 'rent' || now.found === 'short') && now.found !== sells) update({ sells: now.found })
      if (now.mayBePaid && now.offer && busy === null && known === null) {
        update({ unanswered: now.offer.coins })
      }
      rentWithBoughtCoins()
    },
    /** Whoever has closed the sheet rents nothing any more: coins that come later wait for a press. */
    close() {
      buying = null
      update({ boughtToRent: false })
    },
    show: (step: RentalSheetState['step']) => update({ step }),
    rent: () => rent(false),

    /** Null where the store did not begin, or where the purchase has failed. */
    buy: (packId: string | null) => void (buying = packId),

    /** Runs a top-up that ends while it is waited for. Nothing else is paid meanwhile. */
    async topUp(packId: string, run: () => Promise<unknown>) {
      buying = packId
      update({ busy: packId })
      await run().finally(() => update({ busy: null }))
      rentWithBoughtCoins()
    },

    /** Coins have come. Those without a pack were not bought: they wait for a press, as do those of another pack. */
    credited({ packId, coins, bonusCoins, offer }: Credit & Partial<Pick<CoinTopUp, 'packId'>>) {
      const boughtToRent = packId === undefined ? state.get().boughtToRent : packId === buying
      if (packId !== undefined && boughtToRent) buying = null
      update({ credit: { coins, bonusCoins, offer }, boughtToRent, reason: null, step: 'main' })
      rentWithBoughtCoins()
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

import { createStore } from '@/rules/createStore'
import { rentalOnArrival } from '@/rules/rentals/rentalOnArrival'
import { carryFullscreen } from '@/rules/watch/fullscreenCarry'
import type { RentalCharge } from '../chargeOf'
import type { RentalSheetTarget } from '../RentalSheetTarget'
import type { InstantRent } from '../useInstantRent'

/** What the watch page shows of a rental. What belongs to another request than its own is as good as none. */
export interface WatchRentalState {
  /** What the sheet is open for. */
  target: RentalSheetTarget | null
  /** The request that rents without the sheet. */
  busyKey: string | null
  charge: ({ key: string } & RentalCharge) | null
}

/** The page as it is now. */
export interface WatchPage {
  /** Its request, which changes with episode, viewer and language. */
  key: string
  viewerId: string
  /** The viewer lets the app rent without asking. */
  keepsWatching: boolean
  /** Something lies over the page that its address asks for. */
  covered: boolean
  /** Whether the viewer still looks at it. */
  isInSight: () => boolean
  rentAtOnce: (target: RentalSheetTarget) => Promise<InstantRent>
  /** Asks whether the episode plays by now. */
  renew: () => void
  /** Reads anew what `rentAtOnce` stands on. */
  reload: () => void
  /** What was spent, with what is left by then. Null when somebody else has signed in since. */
  chargeOf: (coins: number) => Promise<RentalCharge | null>
  tell: (charge: RentalCharge) => void
  /** For viewers who have gone on to something else. */
  tellElsewhere: (title: string, charge: RentalCharge) => void
}

type Asked = Pick<RentalSheetTarget, 'key' | 'episodeTitle'>

/** Rents the locked episodes of a watch page: by the sheet, or at once for viewers who chose that. */
export function createWatchRental() {
  const state = createStore<WatchRentalState>({ target: null, busyKey: null, charge: null })
  const update = (changes: Partial<WatchRentalState>) => state.set({ ...state.get(), ...changes })
  let page: WatchPage | null = null
  /** The episode for which the page rented or opened the sheet by itself, so that a closed sheet stays closed. */
  let decidedId: string | null = null
  /** The request whose episode is paid. The sheet may say so again as it closes. */
  let paidKey: string | null = null
  /** The request whose episode proved to be the viewer's. A service that says one thing here and another there is asked once. */
  let ownedKey: string | null = null

  const isWatched = (key: string) => page?.key === key && page.isInSight()

  /** The episode begins at once; what is left of the coins the wallet says. */
  async function goOn({ key, episodeTitle }: Asked, coins: number) {
    if (!page || paidKey === key) return
    paidKey = key
    if (isWatched(key)) page.renew()
    const charge = await page.chargeOf(coins)
    if (paidKey === key) paidKey = null
    if (!charge) return
    if (!isWatched(key)) return page.tellElsewhere(episodeTitle, charge)
    update({ charge: { key, ...charge } })
    page.tell(charge)
  }

  async function rent(target: RentalSheetTarget) {
    const { key } = target
    if (!page || state.get().busyKey === key) return
    if (!page.keepsWatching) return update({ target })
    update({ busyKey: key })
    const result = await page.rentAtOnce(target)
    if (result.decision === 'RENT') await goOn(target, result.coins)
    else if (page.key === key) {
      const { reason, unanswered } = result
      update({ target: { ...target, reason, unanswered } })
    }
    if (state.get().busyKey === key) update({ busyKey: null })
  }

  return {
    get: state.get,
    subscribe: state.subscribe,
    /** Hears what has changed around the rental. */
    follow: (now: WatchPage) => void (page = now),
    /** Rents, or opens the sheet. */
    rent,

    /** The page shows an episode that the viewer may buy. `reason` is why it is locked, beside its price. */
    arrive(target: RentalSheetTarget, reason: string | null) {
      if (!page) return
      const { episodeId } = target
      const { viewerId, keepsWatching, covered } = page
      const decision = rentalOnArrival({
        episodeId,
        viewerId,
        keepWatching: keepsWatching,
        decidedId,
        reason,
      })
      if (!decision) return
      decidedId = episodeId
      if (decision === 'rent') void rent(target)
      else if (!covered) update({ target })
    },

    /** The list of episodes calls a locked one the viewer's, as after a rental of which nobody heard. */
    findOwned(key: string) {
      if (ownedKey === key) return
      ownedKey = key
      page?.renew()
    },

    /** A rental whose answer was lost leaves the page behind a lock that is gone. */
    close(asked: Asked, owned: boolean, coins: number | null) {
      update({ target: null })
      page?.reload()
      if (owned && coins !== null) void goOn(asked, coins)
      else if (owned) page?.renew()
    },
    /** The sheet may have closed long ago, and another one be open. */
    rented(asked: Asked, coins: number) {
      if (page?.key === asked.key) update({ target: null })
      if (isWatched(asked.key)) carryFullscreen(true)
      void goOn(asked, coins)
    },
    unlock() {
      update({ target: null })
      carryFullscreen(true)
      page?.renew()
    },
    clearCharge: () => update({ charge: null }),
  }
}

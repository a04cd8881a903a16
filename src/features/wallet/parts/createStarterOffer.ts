import type { StarterOffer } from '@/contract/starterOffer'
import { createStore } from '@/rules/createStore'
import { delay } from '@/rules/runLater'
import { monotonicNow, onDeviceClock, starterRemainingMs } from '@/rules/wallet/starterClock'
import { startWithRecovery } from '@/rules/wallet/startWithRecovery'

export interface StarterOfferState {
  offer: StarterOffer | null
  /** True while the offer runs. */
  open: boolean
  loading: boolean
  error: unknown
}

interface StarterOfferOptions {
  /**
   * The last loaded offer, which stays visible while the offer is loaded again. It is hidden if this page is
   * about to start the offer, because the packs' bonuses then change.
   */
  previous?: Pick<StarterOfferState, 'offer' | 'open'>
  read: () => Promise<StarterOffer>
  /** Starts the offer's limited time; null when the page must not start it. */
  start: (() => Promise<StarterOffer>) | null
  wait?: (ms: number) => Promise<unknown>
}

const NOTHING = { offer: null, open: false }

/** Just under the longest delay that `setTimeout` supports. */
const MAX_TIMEOUT_MS = 2_147_000_000
/** Added to the timer, so that the offer has certainly ended when it fires. */
const AFTER_END_MS = 50

/**
 * Loads the starter offer for one page, and starts it if the page may do so. Only the response to the latest
 * request is used.
 */
export function createStarterOffer({ previous = NOTHING, read, start, wait = delay }: StarterOfferOptions) {
  // Starting the offer changes the packs' bonuses, so the previous offer is hidden until then.
  const willStart = start !== null && previous.offer?.state === 'UNSTARTED'
  const state = createStore<StarterOfferState>({
    ...(willStart ? NOTHING : previous),
    loading: true,
    error: null,
  })
  let loadCount = 0
  // The result of the latest request. Earlier calls that are still waiting return it too.
  let latestResult: Promise<StarterOffer | null> = Promise.resolve(null)
  let endTimer: ReturnType<typeof setTimeout> | undefined

  /** Updates `open` now, and again when the offer ends. */
  function watchEnd(offer: StarterOffer) {
    clearTimeout(endTimer)
    const remainingMs = starterRemainingMs(offer, Date.now())
    state.set({ offer, open: remainingMs > 0, loading: false, error: null })
    if (remainingMs > 0)
      endTimer = setTimeout(() => watchEnd(offer), Math.min(remainingMs, MAX_TIMEOUT_MS) + AFTER_END_MS)
  }

  const load = (mayStart: boolean) => (latestResult = loadNow(mayStart))

  async function loadNow(mayStart: boolean): Promise<StarterOffer | null> {
    loadCount += 1
    const loadNumber = loadCount
    const isCurrent = () => loadCount === loadNumber
    // The last failure, as `startWithRecovery` returns null instead of throwing it.
    let lastFailure: unknown = null
    const withDeviceClock = (request: () => Promise<StarterOffer>) => async () => {
      if (!isCurrent()) return null // replaced by a newer request or closed, so nothing is sent
      const startedAt = monotonicNow()
      try {
        const offer = await request()
        return onDeviceClock(offer, Date.now(), monotonicNow() - startedAt)
      } catch (failure) {
        lastFailure = failure
        throw failure
      }
    }

    clearTimeout(endTimer)
    // The old offer stays visible while loading, also after a failure, which has set `open` to false. No pack
    // can be bought during that time.
    const open = starterRemainingMs(state.get().offer, Date.now()) > 0
    state.set({ ...state.get(), open, loading: true, error: null })
    try {
      const offer =
        mayStart && start
          ? await startWithRecovery(withDeviceClock(start), withDeviceClock(read), wait)
          : await withDeviceClock(read)()
      if (!isCurrent()) return latestResult
      if (!offer) throw lastFailure
      watchEnd(offer)
      return offer
    } catch (error) {
      if (!isCurrent()) return latestResult
      state.set({ ...state.get(), open: false, loading: false, error })
      return null
    }
  }

  return {
    get: state.get,
    subscribe: state.subscribe,
    /** Reloads the offer. Returns null if that fails. */
    refresh: () => load(false),
    /** Like `refresh`, but also starts the offer if the page may do so. */
    retry: () => load(true),
    close() {
      loadCount += 1
      latestResult = Promise.resolve(null)
      clearTimeout(endTimer)
    },
  }
}

import type { StarterOffer } from '@/contract/starterOffer'
import { createStore } from '@/rules/createStore'
import { delay } from '@/rules/runLater'
import { monotonicNow, onDeviceClock, starterRemainingMs } from '@/rules/wallet/starterClock'
import { startWithRecovery } from '@/rules/wallet/startWithRecovery'

export interface StarterOfferState {
  offer: StarterOffer | null
  /** The offer runs now. */
  open: boolean
  loading: boolean
  error: unknown
}

interface StarterOfferOptions {
  /** What has been read before, which stays on the page meanwhile, unless the offer begins now: it changes the packs. */
  known?: Pick<StarterOfferState, 'offer' | 'open'>
  read: () => Promise<StarterOffer>
  /** Begins the offer's hours; null where nothing asks for it. */
  start: (() => Promise<StarterOffer>) | null
  wait?: (ms: number) => Promise<unknown>
}

const NOTHING = { offer: null, open: false }

/** Just under the longest delay that a timer takes. */
const LONGEST_MS = 2_147_000_000
/** By then the offer has ended for certain. */
const AFTER_END_MS = 50

/** The offer for new buyers as one page sees it, in the phone's own time. The newest load wins. */
export function createStarterOffer({ known = NOTHING, read, start, wait = delay }: StarterOfferOptions) {
  const begins = start !== null && known.offer?.state === 'UNSTARTED'
  const state = createStore<StarterOfferState>({ ...(begins ? NOTHING : known), loading: true, error: null })
  let loads = 0
  /** What the newest load gives; whoever waits for an earlier one gets it too. */
  let newest: Promise<StarterOffer | null> = Promise.resolve(null)
  let ending: ReturnType<typeof setTimeout> | undefined

  /** Says whether the offer runs, now and once more when it ends. */
  function watchEnd(offer: StarterOffer) {
    clearTimeout(ending)
    const left = starterRemainingMs(offer, Date.now())
    state.set({ offer, open: left > 0, loading: false, error: null })
    if (left > 0) ending = setTimeout(() => watchEnd(offer), Math.min(left, LONGEST_MS) + AFTER_END_MS)
  }

  const load = (starts: boolean) => (newest = loadNow(starts))

  async function loadNow(starts: boolean): Promise<StarterOffer | null> {
    loads += 1
    const mine = loads
    const isCurrent = () => loads === mine
    const asked = (request: () => Promise<StarterOffer>) => async () => {
      if (!isCurrent()) return null
      const since = monotonicNow()
      const offer = await request()
      return onDeviceClock(offer, Date.now(), monotonicNow() - since)
    }

    clearTimeout(ending)
    /** What is on the page stays there, for nothing is bought from it meanwhile. */
    state.set({ ...state.get(), loading: true, error: null })
    try {
      const offer =
        starts && start ? await startWithRecovery(asked(start), asked(read), wait) : await asked(read)()
      if (!isCurrent()) return newest
      if (!offer) throw new Error('Starter offer could not be checked')
      watchEnd(offer)
      return offer
    } catch (error) {
      if (!isCurrent()) return newest
      state.set({ ...state.get(), open: false, loading: false, error })
      return null
    }
  }

  return {
    get: state.get,
    subscribe: state.subscribe,
    /** Reads the offer anew. Null when it could not be read. */
    refresh: () => load(false),
    /** The same, and begins the offer where the page asks for that. */
    retry: () => load(true),
    close() {
      loads += 1
      newest = Promise.resolve(null)
      clearTimeout(ending)
    },
  }
}

import type { Viewer } from '@/contract/viewer'
import type { UiLocale } from '@/copy/locales'
import { createTaskQueue } from '@/rules/createTaskQueue'
import { SessionChanged } from '../createApi'
import type { AskAs } from '../createAsk'
import { isUnanswered } from '../http/ClientError'
import type { createVordaStore } from './createVordaStore'

/** Tells the service of picked languages one at a time, so that the last pick stays. */
function createWrites(askAs: AskAs) {
  const turn = createTaskQueue()
  return (locale: UiLocale, viewerId: string, wanted: () => boolean): Promise<Viewer> =>
    turn(async () => {
      if (!wanted()) throw new SessionChanged()
      return askAs(viewerId)<'updateViewer'>('/api/me', {
        method: 'PATCH',
        body: { locale },
        ifLost: 'sendAgain',
      })
    })
}

export interface Locales {
  current(): UiLocale
  apply(locale: UiLocale, persist: boolean): Promise<void>
  /** The language that the service had not heard of when the app was closed. */
  loadUnsent(): Promise<UiLocale | null>
  keepUnsent(locale: UiLocale | null): void
  /** Settles once the words are there or have taken too long. */
  ensureMessages(locale: UiLocale): Promise<void>
}

interface PickServices {
  askAs: AskAs
  locales: Locales
  store: ReturnType<typeof createVordaStore>
  /** The answer tells whether the session is still the one of this moment. */
  capture(): () => boolean
  refresh(): Promise<unknown>
}

/** The languages that somebody picks. The service hears of the last one, though it can't be asked for a while. */
export function createLocalePicks({ askAs, locales, store, capture, refresh }: PickServices) {
  const write = createWrites(askAs)
  /** Counts them. */
  let picks = 0
  /** What the service has not heard of: nobody knew yet whether there is a viewer to keep it for, or no answer came. */
  let unsent: UiLocale | null = null

  function keepUnsent(locale: UiLocale | null) {
    if (locale !== unsent) locales.keepUnsent(locale)
    unsent = locale
  }

  /** The service may hold a pick that the person was told had failed: it then hears of the language that stays. */
  function keepFormer(own: number, failure: unknown): never {
    if (isUnanswered(failure) && own === picks) {
      keepUnsent(store.get().locale)
      void refresh()
    }
    throw failure
  }

  async function pick(locale: UiLocale) {
    picks += 1
    const own = picks
    const { viewer, ready, uncertain } = store.get()
    const isGuest = !viewer && ready && !uncertain
    keepUnsent(viewer || isGuest ? null : locale)
    if (viewer) {
      const writing = write(locale, viewer.id, capture())
      store.set({ viewer: await writing.catch(failure => keepFormer(own, failure)) })
    }
    await locales.ensureMessages(locale)
    /** The words of an earlier pick may arrive after those of a later one. */
    if (own !== picks) return
    const applied = locales.apply(locale, true)
    store.set({ locale })
    await applied
  }

  return {
    pick,

    /** The app may have been closed before the service could hear of a pick. */
    async takeUpUnsent() {
      const locale = await locales.loadUnsent()
      if (!locale) return
      if (picks > 0) return locales.keepUnsent(unsent)
      unsent = locale
      await pick(locale).catch(() => {}) // whatever has no answer is kept once more
    },

    forgetUnsent: () => keepUnsent(null),

    /** Tells the service what it has not heard of. Gives the viewer as they are then, and what it failed with. */
    async sendUnsent(found: Viewer, isNow: () => boolean): Promise<{ viewer: Viewer; failure: unknown }> {
      let viewer = found
      while (unsent && isNow()) {
        const before = picks
        try {
          const written = await write(unsent, found.id, isNow)
          if (!isNow()) break
          viewer = written
          if (picks === before) keepUnsent(null)
        } catch (failure) {
          if (picks === before) return { viewer, failure }
        }
      }
      return { viewer, failure: null }
    },

    /** The answer tells whether a language was picked meanwhile. */
    watch() {
      const before = picks
      return () => unsent !== null || picks !== before
    },
  }
}

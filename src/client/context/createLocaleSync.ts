import type { Viewer } from '@/contract/viewer'
import type { UiLocale } from '@/copy/locales'
import { createTaskQueue } from '@/rules/createTaskQueue'
import { SessionChangedError } from '../createApi'
import type { AskAs } from '../createAsk'
import { isUnanswered } from '../http/ClientError'
import type { createVordaStore } from './createVordaStore'

/**
 * Returns a function that sends languages in the order in which they were picked, so that the service keeps
 * the last one.
 */
function createLocaleSender(askAs: AskAs) {
  const turn = createTaskQueue()
  return (locale: UiLocale, viewerId: string, wanted: () => boolean): Promise<Viewer> =>
    turn(async () => {
      if (!wanted()) throw new SessionChangedError()
      return askAs(viewerId)<'updateViewer'>('/api/me', {
        method: 'PATCH',
        body: { locale },
        ifLost: 'sendAgain',
      })
    })
}

export interface LocaleServices {
  current(): UiLocale
  apply(locale: UiLocale, persist: boolean): Promise<void>
  /** Returns the picked language that had not been sent when the app was closed. */
  loadUnsent(): Promise<UiLocale | null>
  keepUnsent(locale: UiLocale | null): void
  /** Resolves when the translations have loaded or have taken too long. */
  ensureMessages(locale: UiLocale): Promise<void>
}

interface PickServices {
  askAs: AskAs
  locales: LocaleServices
  store: ReturnType<typeof createVordaStore>
  /**
   * Call before a request. The returned function returns false if the session has been reset or loaded again
   * since.
   */
  capture(): () => boolean
  refresh(): Promise<unknown>
}

/**
 * Handles the languages that the viewer picks. The last one is sent to the service, later if the service
 * can't be reached.
 */
export function createLocaleSync({ askAs, locales, store, capture, refresh }: PickServices) {
  const write = createLocaleSender(askAs)
  /** Number of picks so far, to detect a newer one. */
  let picks = 0
  /**
   * A picked language that the service has not received yet, because the viewer was not known or the service
   * did not respond.
   */
  let unsent: UiLocale | null = null

  function keepUnsent(locale: UiLocale | null) {
    if (locale !== unsent) locales.keepUnsent(locale)
    unsent = locale
  }

  /**
   * Called when the request to change the language has failed. If it got no response, the service may have
   * changed the language anyway. So the language that the app still uses is marked as unsent, and the refresh
   * sends it. Rethrows `failure`.
   */
  function resendFormer(own: number, failure: unknown): never {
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
      store.set({ viewer: await writing.catch(failure => resendFormer(own, failure)) })
    }
    await locales.ensureMessages(locale)
    /** Ignores an earlier pick whose translations load after those of a later one. */
    if (own !== picks) return
    const applied = locales.apply(locale, true)
    store.set({ locale })
    await applied
  }

  return {
    pick,

    /** Applies and sends a pick that had not been sent when the app was closed. */
    async applyUnsent() {
      const locale = await locales.loadUnsent()
      if (!locale) return
      if (picks > 0) return locales.keepUnsent(unsent)
      unsent = locale
      await pick(locale).catch(() => {}) // a pick without a response stays unsent
    },

    forgetUnsent: () => keepUnsent(null),

    /**
     * Sends the picked language that the service has not received yet. Returns the updated viewer and, if
     * sending failed, the error.
     */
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

    /**
     * Call before loading the session. The returned function returns true if the viewer has picked a language
     * since, or if a picked one is still unsent. The language from the service is then outdated.
     */
    watch() {
      const before = picks
      return () => unsent !== null || picks !== before
    },
  }
}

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
  const enqueue = createTaskQueue()
  return (locale: UiLocale, viewerId: string, isCurrent: () => boolean): Promise<Viewer> =>
    enqueue(async () => {
      // The session may have been reset or loaded again while this language waited for earlier ones.
      if (!isCurrent()) throw new SessionChangedError()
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

interface LocaleSyncServices {
  askAs: AskAs
  locales: LocaleServices
  store: ReturnType<typeof createVordaStore>
  /**
   * Call before a request. The returned function returns false if the session has been reset or loaded again
   * since, or the app has gone to the background.
   */
  capture(): () => boolean
  refresh(): Promise<unknown>
}

/**
 * Handles the languages that the viewer picks. The last one is sent to the service, later if the service
 * can't be reached.
 */
export function createLocaleSync({ askAs, locales, store, capture, refresh }: LocaleSyncServices) {
  const sendLocale = createLocaleSender(askAs)
  // Number of picks so far, to detect a newer one.
  let pickCount = 0
  // A picked language that the service has not received yet, because the viewer was not known or the service
  // did not respond.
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
  function resendFormer(pickNumber: number, failure: unknown): never {
    if (isUnanswered(failure) && pickNumber === pickCount) {
      keepUnsent(store.get().locale)
      void refresh()
    }
    throw failure
  }

  async function pick(locale: UiLocale) {
    pickCount += 1
    const pickNumber = pickCount
    const { viewer, ready, uncertain } = store.get()
    const isGuest = !viewer && ready && !uncertain
    // Keeps the language for later while it is unknown who is signed in. A guest has no account to store it
    // in.
    keepUnsent(viewer || isGuest ? null : locale)
    // If the request fails, `pick` rejects here, and the app keeps its language.
    if (viewer) {
      const update = sendLocale(locale, viewer.id, capture())
      store.set({ viewer: await update.catch(failure => resendFormer(pickNumber, failure)) })
    }
    await locales.ensureMessages(locale)
    // Ignores an earlier pick whose translations load after those of a later one.
    if (pickNumber !== pickCount) return
    // `apply` switches the language at once. Only storing it for the next start takes time.
    const whenStored = locales.apply(locale, true)
    store.set({ locale })
    await whenStored
  }

  return {
    pick,

    /** Applies and sends a pick that had not been sent when the app was closed. */
    async applyUnsent() {
      const locale = await locales.loadUnsent()
      if (!locale) return
      // The viewer has picked a language meanwhile, so the stored one is outdated.
      if (pickCount > 0) return locales.keepUnsent(unsent)
      unsent = locale
      await pick(locale).catch(() => {}) // a pick without a response stays unsent
    },

    forgetUnsent: () => keepUnsent(null),

    /**
     * Sends the picked language that the service has not received yet. Returns the updated viewer and, if
     * sending failed, the error.
     */
    async sendUnsent(
      loadedViewer: Viewer,
      isCurrent: () => boolean,
    ): Promise<{ viewer: Viewer; failure: unknown }> {
      let viewer = loadedViewer
      while (unsent && isCurrent()) {
        const countBefore = pickCount
        try {
          const updatedViewer = await sendLocale(unsent, loadedViewer.id, isCurrent)
          if (!isCurrent()) break
          viewer = updatedViewer
          if (pickCount === countBefore) keepUnsent(null)
        } catch (failure) {
          if (pickCount === countBefore) return { viewer, failure }
        }
      }
      return { viewer, failure: null }
    },

    /**
     * Call before loading the session. The returned function returns true if the viewer has picked a language
     * since, or if a picked one is still unsent. The language from the service is then outdated.
     */
    watch() {
      const countBefore = pickCount
      return () => unsent !== null || pickCount !== countBefore
    },
  }
}

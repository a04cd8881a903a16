import type { QueryClient } from '@tanstack/react-query'
import type { PublicConfig } from '@/contract/viewer'
import type { AppActivity } from '@/platform/appActivity'
import type { Network } from '@/platform/network'
import { readSessionWithRetry, sessionReadSignedOut } from '@/rules/session/readSessionWithRetry'
import type { RequestScope } from '@/rules/session/RequestScope'
import { createAsk } from '../createAsk'
import type { ApiCall } from '../http/createApiClient'
import { ClientError } from '../http/ClientError'
import { forgetOtherAccounts } from '../load/forgetOtherAccounts'
import { refetchFailedQueries, refetchStaleQueries } from '../load/refetchUntilAnswered'
import type { Measurement } from '../measurement'
import type { RetryQueue } from '../retryQueue'
import { createLocaleSync, type LocaleServices } from './createLocaleSync'
import { createVordaStore } from './createVordaStore'

type Subscribe = (listener: () => void) => () => void

export interface SessionServices {
  api: ApiCall
  scope: RequestScope
  cache: QueryClient
  progress: {
    setAccount(viewerId: string | null): void
    forgetOthers(viewerId: string | null): void
    wake(): void
  }
  measurement: Measurement
  keepAlive: { touch(): Promise<void> }
  locales: LocaleServices
  activity: Pick<AppActivity, 'onChange'>
  network: Pick<Network, 'onReconnect'>
  retryQueue: RetryQueue
  onSessionChange: Subscribe
  onServiceAnswer: Subscribe
  onMessagesArrived: Subscribe
  /** Waits between two attempts to load the viewer. */
  wait?: (ms: number) => Promise<unknown>
}

export interface SessionCallbacks {
  onSessionReset?: () => void
  onSessionKnown?: (viewerId: string | null) => void
}

/** Creates the session, which keeps the viewer, the language and the service's settings up to date. */
export function createSession(services: SessionServices) {
  const { api, scope, cache, progress, measurement, keepAlive, locales, retryQueue, wait } = services
  const askAs = (viewerId: string | null) => createAsk(api, viewerId)
  const ask = askAs(null)
  const store = createVordaStore(locales.current(), {
    setLocale: locale => localeSync.pick(locale),
    refresh,
    storeViewer: viewer => viewer.id === store.get().viewer?.id && store.set({ viewer }),
    resetSession,
  })
  const localeSync = createLocaleSync({ askAs, locales, store, capture, refresh })
  let callbacks: SessionCallbacks = {}
  // `generation` increases when the session is reset or loaded again, and when the app goes to the background.
  // Responses to earlier requests are then ignored.
  let generation = 0
  // Number of attempts to load the session that are under way.
  let activeReads = 0
  // True after the service's settings failed to load, until they are requested again.
  let isConfigMissing = false
  // True after the viewer has returned from the browser, until the app knows who is signed in.
  let isBackFromBrowser = false

  function capture() {
    const capturedGeneration = generation
    return () => generation === capturedGeneration
  }

  function setKnownViewer(viewerId: string | null) {
    progress.setAccount(viewerId)
    progress.forgetOthers(viewerId)
    // An unsent language pick belongs to the viewer who made it.
    if (scope.current !== null && scope.current !== viewerId) localeSync.forgetUnsent()
    scope.switchViewer(viewerId)
    forgetOtherAccounts(cache, viewerId)
    callbacks.onSessionKnown?.(viewerId)
  }

  /**
   * Loads the viewer and the service's settings, and puts the settings into `changes`, which the caller
   * stores. Returns the failure to show, or null.
   */
  async function readSession(isCurrent: () => boolean, changes: { config?: PublicConfig }): Promise<unknown> {
    const hasPickedLocale = localeSync.watch()
    const [viewerRead, configRead] = await Promise.allSettled([
      readSessionWithRetry(() => ask<'viewer'>('/api/me'), { wait, wanted: isCurrent }),
      ask<'configuration'>('/api/config?profile=3'),
    ])
    if (!isCurrent()) return null
    if (configRead.status === 'fulfilled') changes.config = configRead.value
    isConfigMissing = configRead.status === 'rejected'

    const isSignedOut =
      viewerRead.status === 'rejected' &&
      viewerRead.reason instanceof ClientError &&
      sessionReadSignedOut(viewerRead.reason)
    if (isBackFromBrowser && (viewerRead.status === 'fulfilled' || isSignedOut)) {
      isBackFromBrowser = false
      const previousViewer = store.get().viewer
      const currentViewer = viewerRead.status === 'fulfilled' ? viewerRead.value : null
      // The viewer has signed out or changed the account in the browser.
      if (previousViewer && previousViewer.id !== currentViewer?.id) {
        resetSession()
        return null
      }
    }

    if (viewerRead.status === 'rejected') {
      if (isSignedOut) {
        setKnownViewer(null)
        measurement.invalidateMmpSession()
      }
      store.set(isSignedOut ? { viewer: null, uncertain: false } : { uncertain: true })
      return viewerRead.reason
    }

    let viewer = viewerRead.value
    let failure: unknown = null
    const viewerId = viewer?.id ?? null
    setKnownViewer(viewerId)
    if (viewer) void keepAlive.touch()
    // The measurement session is not linked to an account that will be deleted.
    void measurement.refreshMmpSession(viewer?.deletionScheduledFor ? null : viewerId, api)
    if (viewer) ({ viewer, failure } = await localeSync.sendUnsent(viewer, isCurrent))
    else localeSync.forgetUnsent()
    if (!isCurrent()) return null
    store.set({ viewer, uncertain: false })

    const locale = viewer?.uiLocale ?? viewer?.locale ?? locales.current()
    const isLocaleCurrent = () => !hasPickedLocale() && isCurrent()
    if (isLocaleCurrent()) await locales.ensureMessages(locale)
    if (isLocaleCurrent()) {
      void locales.apply(locale, false)
      store.set({ locale })
    }
    return failure ?? (configRead.status === 'rejected' ? configRead.reason : null)
  }

  let isInForeground = false

  /** Loads the session again. Resolves to false if it is still unknown who is signed in. */
  async function refresh(from?: 'browser') {
    if (from) isBackFromBrowser = true
    measurement.pauseMmpSession() // until `readSession` knows who is signed in
    generation += 1
    const isCurrent = capture()
    activeReads += 1
    const changes = {} // `readSession` adds the service's settings
    const failure = await readSession(isCurrent, changes).catch((error: unknown) => error)
    activeReads -= 1
    // Sets the settings, `failure` and `ready` in one update, as each update renders all pages again.
    if (isCurrent()) store.set({ ...changes, failure, ready: true })
    if (isCurrent() && store.get().uncertain) waitForService()
    return !store.get().uncertain
  }

  /** Forgets the viewer on this device, for example after a sign-out, and loads the session again. */
  function resetSession() {
    generation += 1
    localeSync.forgetUnsent()
    progress.setAccount(null)
    scope.invalidate()
    cache.clear()
    measurement.invalidateMmpSession()
    store.get().clipIntents.clear()
    callbacks.onSessionReset?.()
    store.set({ viewer: null, ready: false })
    void refresh()
  }

  function handleBackground() {
    generation += 1
    measurement.pauseMmpSession()
    retryQueue.pause()
  }

  // Several calls may notice the same session change, but the session is loaded only once.
  let isRecovering = false
  async function recover() {
    if (isRecovering) return
    isRecovering = true
    await refresh()
    isRecovering = false
  }

  /** Loads the service's settings after a failure. Without them the viewer can't pay or collect coins. */
  async function fetchMissedConfig() {
    isConfigMissing = false
    const isCurrent = capture()
    const config = await ask<'configuration'>('/api/config?profile=3').catch(() => null)
    if (!isCurrent()) return
    if (config) store.set({ config, failure: null })
    else isConfigMissing = true
  }

  /** Loads the viewer or the settings if they are missing. Called after each response of the service. */
  function loadMissing() {
    if (activeReads > 0) return
    if (store.get().uncertain) void recover()
    else if (isConfigMissing) void fetchMissedConfig()
  }

  function handleReconnect() {
    progress.wake()
    loadMissing()
    retryQueue.resume()
    refetchFailedQueries(cache)
  }

  /**
   * Refreshes the session and old data when the viewer returns to the app. Also repeats failed requests,
   * because retries pause in the background.
   */
  async function handleForeground() {
    if (await refresh()) refetchFailedQueries(cache)
    refetchStaleQueries(cache)
    if (isInForeground) retryQueue.resume() // the viewer may have left the app again during the refresh
  }

  /**
   * Requests the viewer until the service responds. The open page may send no requests, so the app would not
   * notice otherwise that the service can be reached again.
   */
  const waitForService = () => retryQueue.add(store, () => ask<'viewer'>('/api/me').then(handleReconnect))

  return {
    get: store.get,
    subscribe: store.subscribe,
    setCallbacks: (next: SessionCallbacks) => void (callbacks = next),
    /** Starts to keep the session up to date. Returns the function that stops it. */
    start() {
      const unsubscribers = [
        services.activity.onChange(active => {
          isInForeground = active
          return active ? void handleForeground() : handleBackground()
        }),
        services.network.onReconnect(handleReconnect),
        services.onSessionChange(() => void recover()),
        services.onServiceAnswer(loadMissing),
        services.onMessagesArrived(store.redraw),
      ]
      // Translations that are stored on the device load at once, without waiting for a slow service.
      void locales.ensureMessages(locales.current()).then(store.redraw)
      void refresh()
      void localeSync.applyUnsent()
      isInForeground = true
      retryQueue.resume()
      return () => {
        generation += 1
        isInForeground = false
        retryQueue.pause()
        measurement.invalidateMmpSession()
        unsubscribers.forEach(unsubscribe => unsubscribe())
      }
    },
  }
}

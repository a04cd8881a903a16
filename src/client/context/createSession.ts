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
import { refetchFailed, refetchStale } from '../load/refetchLater'
import type { Measurement } from '../measurement'
import type { RetryQueue } from '../retryQueue'
import { createLocalePicks, type Locales } from './createLocalePicks'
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
  locales: Locales
  activity: Pick<AppActivity, 'onChange'>
  network: Pick<Network, 'onReconnect'>
  retryQueue: RetryQueue
  onSessionChange: Subscribe
  onServiceAnswer: Subscribe
  onMessagesArrived: Subscribe
  /** The wait between two attempts to read the viewer. */
  wait?: (ms: number) => Promise<unknown>
}

export interface SessionCallbacks {
  onSessionReset?: () => void
  onSessionKnown?: (viewerId: string | null) => void
}

/** Knows who uses the app, in which language and with which settings of the service. */
export function createSession(services: SessionServices) {
  const { api, scope, cache, progress, measurement, keepAlive, locales, retryQueue, wait } = services
  const askAs = (viewerId: string | null) => createAsk(api, viewerId)
  const ask = askAs(null)
  const store = createVordaStore(locales.current(), {
    setLocale: locale => picks.pick(locale),
    refresh,
    keepViewer: viewer => viewer.id === store.get().viewer?.id && store.set({ viewer }),
    resetSession,
  })
  const picks = createLocalePicks({ askAs, locales, store, capture, refresh })
  let callbacks: SessionCallbacks = {}
  /** Counts whatever makes an earlier read of the session worthless. */
  let generation = 0
  /** How many reads of the session are under way. */
  let reads = 0
  /** The settings of the service did not come the last time, and nobody is asking for them. */
  let missesConfig = false
  /** Somebody has come back from the browser, and nobody has been asked yet who it is. */
  let returning = false

  function capture() {
    const owned = generation
    return () => generation === owned
  }

  function meet(viewerId: string | null) {
    progress.setAccount(viewerId)
    progress.forgetOthers(viewerId)
    /** What somebody has picked for themselves is nobody else's language. */
    if (scope.current !== null && scope.current !== viewerId) picks.forgetUnsent()
    scope.switchViewer(viewerId)
    forgetOtherAccounts(cache, viewerId)
    callbacks.onSessionKnown?.(viewerId)
  }

  /** Gives the failure to show, or null. The settings are `found` for whoever tells the end of the read. */
  async function readSession(isNow: () => boolean, found: { config?: PublicConfig }): Promise<unknown> {
    const isPicked = picks.watch()
    const [viewerRead, configRead] = await Promise.allSettled([
      readSessionWithRetry(() => ask<'viewer'>('/api/me'), { wait, wanted: isNow }),
      ask<'configuration'>('/api/config?profile=3'),
    ])
    if (!isNow()) return null
    if (configRead.status === 'fulfilled') found.config = configRead.value
    missesConfig = configRead.status === 'rejected'

    const signedOut =
      viewerRead.status === 'rejected' &&
      viewerRead.reason instanceof ClientError &&
      sessionReadSignedOut(viewerRead.reason)
    if (returning && (viewerRead.status === 'fulfilled' || signedOut)) {
      returning = false
      const before = store.get().viewer
      const now = viewerRead.status === 'fulfilled' ? viewerRead.value : null
      if (before && before.id !== now?.id) {
        resetSession()
        return null
      }
    }

    if (viewerRead.status === 'rejected') {
      if (signedOut) {
        meet(null)
        measurement.invalidateMmpSession()
      }
      store.set(signedOut ? { viewer: null, uncertain: false } : { uncertain: true })
      return viewerRead.reason
    }

    let viewer = viewerRead.value
    let failure: unknown = null
    const viewerId = viewer?.id ?? null
    meet(viewerId)
    if (viewer) void keepAlive.touch()
    void measurement.refreshMmpSession(viewer?.deletionScheduledFor ? null : viewerId, api)
    if (viewer) ({ viewer, failure } = await picks.sendUnsent(viewer, isNow))
    else picks.forgetUnsent()
    if (!isNow()) return null
    store.set({ viewer, uncertain: false })

    const locale = viewer?.uiLocale ?? viewer?.locale ?? locales.current()
    const isWanted = () => !isPicked() && isNow()
    if (isWanted()) await locales.ensureMessages(locale)
    if (isWanted()) {
      void locales.apply(locale, false)
      store.set({ locale })
    }
    return failure ?? (configRead.status === 'rejected' ? configRead.reason : null)
  }

  /** Somebody looks at the app. */
  let inUse = false

  async function refresh(from?: 'browser') {
    if (from) returning = true
    measurement.pauseMmpSession()
    generation += 1
    const isNow = capture()
    reads += 1
    const found = {}
    const failure = await readSession(isNow, found).catch((error: unknown) => error)
    reads -= 1
    /** At once, since every page is drawn anew for it. */
    if (isNow()) store.set({ ...found, failure, ready: true })
    if (isNow() && store.get().uncertain) waitForService()
    return !store.get().uncertain
  }

  function resetSession() {
    generation += 1
    picks.forgetUnsent()
    progress.setAccount(null)
    scope.invalidate()
    cache.clear()
    measurement.invalidateMmpSession()
    store.get().clipIntents.clear()
    callbacks.onSessionReset?.()
    store.set({ viewer: null, ready: false })
    void refresh()
  }

  function leaveForeground() {
    generation += 1
    measurement.pauseMmpSession()
    retryQueue.pause()
  }

  /** Several calls may find the same change out; one read answers them all. */
  let recovering = false
  async function recover() {
    if (recovering) return
    recovering = true
    await refresh()
    recovering = false
  }

  /** Without the settings of the service there is no way to pay, and no coins for coming back. */
  async function fetchMissedConfig() {
    missesConfig = false
    const isNow = capture()
    const config = await ask<'configuration'>('/api/config?profile=3').catch(() => null)
    if (!isNow()) return
    if (config) store.set({ config, failure: null })
    else missesConfig = true
  }

  /** The service is there again, so it can say what is missing. The session's own reads tell nothing new. */
  function askAgain() {
    if (reads > 0) return
    if (store.get().uncertain) void recover()
    else if (missesConfig) void fetchMissedConfig()
  }

  function comeBack() {
    progress.wake()
    askAgain()
    retryQueue.resume()
    refetchFailed(cache)
  }

  /** Nobody has waited for the service while the app was away. */
  async function returnToFront() {
    if (await refresh()) refetchFailed(cache)
    refetchStale(cache)
    if (inUse) retryQueue.resume()
  }

  /** On a page that asks for nothing, no answer would ever show that the service is there again. */
  const waitForService = () => retryQueue.add(store, () => ask<'viewer'>('/api/me').then(comeBack))

  return {
    get: store.get,
    subscribe: store.subscribe,
    setCallbacks: (next: SessionCallbacks) => void (callbacks = next),
    /** Keeps the session up to date until the answer is called. */
    start() {
      const stops = [
        services.activity.onChange(active => {
          inUse = active
          return active ? void returnToFront() : leaveForeground()
        }),
        services.network.onReconnect(comeBack),
        services.onSessionChange(() => void recover()),
        services.onServiceAnswer(askAgain),
        services.onMessagesArrived(store.redraw),
      ]
      /** Words that lie on the device need not wait for a slow service. */
      void locales.ensureMessages(locales.current()).then(store.redraw)
      void refresh()
      void picks.takeUpUnsent()
      inUse = true
      retryQueue.resume()
      return () => {
        generation += 1
        inUse = false
        retryQueue.pause()
        measurement.invalidateMmpSession()
        stops.forEach(stop => stop())
      }
    },
  }
}

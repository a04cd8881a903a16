import { MmpIdSchema } from '@/contract/measurement'
import { appAnalyticsRule, type AppAnalyticsRule } from './appAnalyticsRule'
import {
  APP_ANALYTICS_POLICY_VERSION,
  appAnalyticsState,
  parseAppAnalyticsChoice,
  type AppAnalyticsState,
} from './appAnalyticsState'
import { fetchedDeviceUUID, type DeviceUUIDSource } from './fetchedDeviceUUID'
import { safeAirbridgeDestination } from './safeAirbridgeDestination'

export const APP_ANALYTICS_STORE_KEY = 'mmp-app-analytics'
export const DEFERRED_REQUESTED_STORE_KEY = 'mmp-deferred-requested'
export const AIRBRIDGE_SIGN_UP = 'airbridge.user.signup'
export const AIRBRIDGE_SIGN_IN = 'airbridge.user.signin'

export interface DeviceMmpState extends AppAnalyticsState {
  rule: AppAnalyticsRule
  /** Whether this build can measure at all. */
  live: boolean
}

/** The operations of the measurement SDK that the device needs. */
export interface DeviceMmpSdk extends DeviceUUIDSource {
  stopInAppPurchaseTracking(): unknown
  enableSDK(): unknown
  startTracking(): unknown
  stopTracking(): unknown
  clearUser(): unknown
  disableSDK(): unknown
  setUserID?(id: string): unknown
  setOnDeeplinkReceived(receive: (url: string) => void): unknown
  trackEvent(category: string): unknown
}

export interface DeviceMmpOptions {
  live: boolean
  region: () => { region: string | null; timeZone: string | null }
  store: {
    get(key: string): Promise<string | null>
    set(key: string, value: string): Promise<void>
  }
  loadSdk: () => Promise<DeviceMmpSdk>
  requestDeferredDeeplink?: () => unknown
}

type StateListener = (state: DeviceMmpState) => void
type PathListener = (path: string) => void

/** Measurement never fails whoever caused it. True when the work was done. */
function attempt(work: () => unknown): boolean {
  try {
    work()
    return true
  } catch {
    return false // measurement that fails is left out
  }
}

/** What the device itself may have measured, before and beside any sign-in. */
export function createDeviceMmp({ live, region, store, loadSdk, requestDeferredDeeplink }: DeviceMmpOptions) {
  let state: DeviceMmpState = { analytics: false, prompt: null, rule: 'notice', live }
  let sdk: DeviceMmpSdk | null = null
  let started = false
  let chosen = false
  let tracking = false
  let userId: string | null = null
  let deferredAttempted = false
  let openPath: PathListener | null = null
  let pendingPath: string | null = null
  let lastWrite: Promise<unknown> = Promise.resolve()
  const listeners = new Set<StateListener>()

  const measured = () => (live && tracking && state.analytics ? sdk : null)

  function change(next: Partial<DeviceMmpState>) {
    state = { ...state, ...next }
  }

  function tell() {
    for (const listener of listeners) attempt(() => listener(state))
  }

  /** Two quick switches are written in their order, so that the last one stays. */
  function storeChoice() {
    const { analytics } = state
    const text = JSON.stringify({ version: APP_ANALYTICS_POLICY_VERSION, analytics, noticeSeen: true })
    const write = () => store.set(APP_ANALYTICS_STORE_KEY, text)
    lastWrite = lastWrite.then(write).catch(() => null)
  }

  function deliver(path: string) {
    const listener = openPath
    if (!listener || !attempt(() => listener(path))) pendingPath = path
  }

  /** Once per installation; the answer comes as an ordinary link. */
  async function requestDeferred() {
    if (deferredAttempted || !requestDeferredDeeplink) return
    deferredAttempted = true
    try {
      if (await store.get(DEFERRED_REQUESTED_STORE_KEY)) return
      if (!measured()) return
      await store.set(DEFERRED_REQUESTED_STORE_KEY, '1')
      await requestDeferredDeeplink()
    } catch {
      // what cannot be remembered is not asked for: it would be asked again and again
    }
  }

  function startTracking(airbridge: DeviceMmpSdk) {
    /** The service reports purchases itself; the SDK would count them twice. */
    if (!attempt(() => airbridge.stopInAppPurchaseTracking())) return
    attempt(() => airbridge.enableSDK())
    attempt(() => airbridge.startTracking())
    tracking = true
    const id = userId
    if (id !== null) attempt(() => airbridge.setUserID?.(id))
    void requestDeferred()
  }

  function stopTracking(airbridge: DeviceMmpSdk) {
    attempt(() => airbridge.stopTracking())
    attempt(() => airbridge.clearUser())
    attempt(() => airbridge.disableSDK())
    tracking = false
  }

  function applyTracking() {
    if (!sdk || state.analytics === tracking) return
    if (state.analytics) startTracking(sdk)
    else stopTracking(sdk)
  }

  function currentRule(): AppAnalyticsRule {
    try {
      const place = region()
      return appAnalyticsRule(place.region, place.timeZone)
    } catch {
      return 'explicit' // an unknown place gets the stricter rule
    }
  }

  return {
    async start(): Promise<void> {
      if (!live || started) return
      started = true
      const stored = await store.get(APP_ANALYTICS_STORE_KEY).catch(() => null)
      const rule = currentRule()
      /** A choice made while the stored one was being read is the newer of the two. */
      change(chosen ? { rule } : { ...appAnalyticsState(rule, parseAppAnalyticsChoice(stored)), rule })
      tell()
      try {
        sdk = await loadSdk()
      } catch {
        return // this run goes unmeasured
      }
      const airbridge = sdk
      attempt(() =>
        airbridge.setOnDeeplinkReceived(url => {
          const path = safeAirbridgeDestination(url)
          if (path !== null) deliver(path)
        }),
      )
      applyTracking()
      tell()
    },
    snapshot: () => state,
    subscribe(listener: StateListener): () => void {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    /** There is one listener. It also gets the link that came before it. */
    onDeeplink(listener: PathListener): () => void {
      openPath = listener
      const waiting = pendingPath
      pendingPath = null
      if (waiting !== null) deliver(waiting)
      return () => {
        if (openPath === listener) openPath = null
      }
    },
    setAnalytics(analytics: boolean): void {
      if (!live) return
      chosen = true
      change({ analytics, prompt: null })
      applyTracking()
      tell()
      storeChoice()
    },
    dismissNotice(): void {
      if (!live || state.prompt !== 'notice') return
      change({ prompt: null })
      tell()
      storeChoice()
    },
    identify(id: string | null): void {
      const next = MmpIdSchema.safeParse(id).data ?? null
      if (next === userId) return
      userId = next
      const airbridge = live && tracking ? sdk : null
      if (airbridge) attempt(() => (next === null ? airbridge.clearUser() : airbridge.setUserID?.(next)))
    },
    linkable: () => measured() !== null,
    async deviceUUID(signal?: AbortSignal): Promise<string | null> {
      const airbridge = measured()
      return airbridge && fetchedDeviceUUID(airbridge, signal)
    },
    trackAuth(kind: 'sign_up' | 'sign_in'): void {
      const airbridge = measured()
      if (airbridge) {
        attempt(() => airbridge.trackEvent(kind === 'sign_up' ? AIRBRIDGE_SIGN_UP : AIRBRIDGE_SIGN_IN))
      }
    },
  }
}

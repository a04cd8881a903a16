import { MmpIdSchema } from '@/contract/measurement'
import { createTaskQueue } from '../createTaskQueue'
import { runLater, type Schedule } from '../runLater'
import { tryOr } from '../tryOr'
import { appAnalyticsRule, type AppAnalyticsRule } from './appAnalyticsRule'
import {
  APP_ANALYTICS_POLICY_VERSION,
  appAnalyticsState,
  parseAppAnalyticsChoice,
  type AppAnalyticsState,
} from './appAnalyticsState'
import { fetchDeviceUUID, type DeviceUUIDSource } from './fetchDeviceUUID'
import { safeAirbridgeDestination } from './safeAirbridgeDestination'

export const APP_ANALYTICS_STORE_KEY = 'mmp-app-analytics'
export const DEFERRED_REQUESTED_STORE_KEY = 'mmp-deferred-requested'
export const AIRBRIDGE_SIGN_UP = 'airbridge.user.signup'
export const AIRBRIDGE_SIGN_IN = 'airbridge.user.signin'

const WRITE_AGAIN_AFTER_MS = 5000

export interface DeviceMmpState extends AppAnalyticsState {
  rule: AppAnalyticsRule
  /** True when this build can measure at all. */
  live: boolean
}

/** The methods of the measurement SDK that `createDeviceMmp` uses. */
interface DeviceMmpSdk extends DeviceUUIDSource {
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
  schedule?: Schedule
}

type StateListener = (state: DeviceMmpState) => void
type PathListener = (path: string) => void

/**
 * Runs `work` and ignores its errors, as measuring must never break the app. Returns whether it succeeded.
 */
function attempt(work: () => unknown): boolean {
  try {
    work()
    return true
  } catch {
    return false
  }
}

/** Controls the SDK that measures advertising on this device, and stores whether the viewer allows it. */
export function createDeviceMmp({
  live,
  region,
  store,
  loadSdk,
  requestDeferredDeeplink,
  schedule = runLater,
}: DeviceMmpOptions) {
  let state: DeviceMmpState = { answer: 'unread', analytics: false, prompt: null, rule: 'notice', live }
  let sdk: DeviceMmpSdk | null = null
  let started = false
  // Increases each time the viewer allows or refuses measuring, so that an older answer can be ignored.
  let answerCount = 0
  // Whether the SDK is tracking. Null at first, because the SDK may have started by itself.
  let tracking: boolean | null = null
  let userId: string | null = null
  let deferredAttempted = false
  let openPath: PathListener | null = null
  let pendingPath: string | null = null
  const enqueue = createTaskQueue()
  const listeners = new Set<StateListener>()

  const measuringSdk = () => (live && tracking && state.analytics ? sdk : null)

  function updateState(changes: Partial<DeviceMmpState>) {
    state = { ...state, ...changes }
  }

  function notifyListeners() {
    for (const listener of listeners) attempt(() => listener(state))
  }

  /**
   * Stores the viewer's answer. Retries only a refusal: if a consent is lost, the app simply asks the viewer
   * again.
   */
  function storeAnswer(text: string, answerNumber: number, delayMs = WRITE_AGAIN_AFTER_MS) {
    const isRefusal = () => answerNumber === answerCount && state.answer === 'refused'
    enqueue(() => store.set(APP_ANALYTICS_STORE_KEY, text)).catch(() => {
      if (isRefusal()) schedule(() => isRefusal() && storeAnswer(text, answerNumber, 2 * delayMs), delayMs)
    })
  }

  function applyAnswer(analytics: boolean, rule: AppAnalyticsRule) {
    updateState({ answer: analytics ? 'allowed' : 'refused', analytics, prompt: null })
    answerCount++
    applyTracking()
    notifyListeners()
    const choice = { version: APP_ANALYTICS_POLICY_VERSION, analytics, noticeSeen: true, rule }
    storeAnswer(JSON.stringify(choice), answerCount)
  }

  function deliverPath(path: string) {
    const listener = openPath
    if (!listener || !attempt(() => listener(path))) pendingPath = path
  }

  /**
   * Requests the deferred deep link once per installation. This is the link that led the viewer to install
   * the app. The SDK delivers it like any other link.
   */
  async function requestDeferred() {
    if (deferredAttempted || !requestDeferredDeeplink) return
    deferredAttempted = true
    try {
      if (await store.get(DEFERRED_REQUESTED_STORE_KEY)) return
      // Checked after each wait, because the viewer may have refused meanwhile.
      if (!measuringSdk()) return
      await store.set(DEFERRED_REQUESTED_STORE_KEY, '1')
      if (measuringSdk()) await requestDeferredDeeplink()
    } catch {
      // If the store fails, no link is requested, otherwise every start of the app could request it again. A
      // request that fails is not repeated either.
    }
  }

  function startTracking(airbridge: DeviceMmpSdk) {
    // The service reports purchases, so the SDK must not report them a second time.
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
    const phoneRegion = tryOr(region, null)
    return phoneRegion ? appAnalyticsRule(phoneRegion.region, phoneRegion.timeZone) : 'explicit'
  }

  return {
    async start(): Promise<void> {
      if (!live || started) return
      started = true
      const rule = currentRule()
      try {
        const storedChoice = await store.get(APP_ANALYTICS_STORE_KEY)
        // If the viewer has answered in the meantime, the stored answer is outdated.
        if (!answerCount) updateState(appAnalyticsState(rule, parseAppAnalyticsChoice(storedChoice)))
      } catch {
        // The unreadable answer may be a refusal, so nothing is measured and no prompt is shown until the
        // next start.
      }
      updateState({ rule })
      notifyListeners()
      try {
        sdk = await loadSdk()
      } catch {
        return // without the SDK, nothing is measured until the next start
      }
      const airbridge = sdk
      attempt(() =>
        airbridge.setOnDeeplinkReceived(url => {
          const path = safeAirbridgeDestination(url)
          if (path !== null) deliverPath(path)
        }),
      )
      applyTracking()
      notifyListeners()
    },
    snapshot: () => state,
    subscribe(listener: StateListener): () => void {
      listeners.add(listener)
      return () => void listeners.delete(listener)
    },
    /**
     * Sets the listener for links and replaces the previous one. A link that arrived earlier is passed to it
     * at once.
     */
    onDeeplink(listener: PathListener): () => void {
      openPath = listener
      const earlierPath = pendingPath
      pendingPath = null
      if (earlierPath !== null) deliverPath(earlierPath)
      return () => {
        if (openPath === listener) openPath = null
      }
    },
    setAnalytics(analytics: boolean): void {
      if (live) applyAnswer(analytics, 'explicit')
    },
    dismissNotice(): void {
      if (live && state.prompt === 'notice') applyAnswer(true, 'notice')
    },
    identify(id: string | null): void {
      const nextUserId = MmpIdSchema.safeParse(id).data ?? null
      if (nextUserId === userId) return
      userId = nextUserId
      const airbridge = measuringSdk()
      if (airbridge)
        attempt(() => (nextUserId === null ? airbridge.clearUser() : airbridge.setUserID?.(nextUserId)))
    },
    linkable: () => measuringSdk() !== null,
    async deviceUUID(signal?: AbortSignal): Promise<string | null> {
      const airbridge = measuringSdk()
      return airbridge && fetchDeviceUUID(airbridge, signal)
    },
    trackAuth(kind: 'sign_up' | 'sign_in'): void {
      const airbridge = measuringSdk()
      if (airbridge) {
        attempt(() => airbridge.trackEvent(kind === 'sign_up' ? AIRBRIDGE_SIGN_UP : AIRBRIDGE_SIGN_IN))
      }
    },
  }
}

export type DeviceMmp = ReturnType<typeof createDeviceMmp>

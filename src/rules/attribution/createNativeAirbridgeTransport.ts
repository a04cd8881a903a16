import { MMP_SERVER_EVENTS } from '@/contract/measurement'
import type { MmpTransport } from './createMmpClient'
import { safeAirbridgeDestination } from './safeAirbridgeDestination'
import { toAirbridgeEvent } from './toAirbridgeEvent'

type Attributes = Record<string, unknown>

/** The methods of the measurement SDK that the transport uses. */
export interface TransportSdk {
  stopInAppPurchaseTracking(): unknown
  setOnDeeplinkReceived(receive: (url: string) => void): unknown
  enableSDK(): unknown
  startTracking(): unknown
  trackEvent(category: string, semanticAttributes: Attributes, customAttributes: Attributes): unknown
  setUserID(id: string): unknown
  clearUser(): unknown
  stopTracking(): unknown
  disableSDK(): unknown
}

interface TransportOptions {
  sdk: TransportSdk
  /** Whether anything may be measured at this moment. */
  allowed: () => boolean
  onHandoff: (token: string) => void
  onDeeplink?: (path: string) => void
}

/** Starts the SDK with the first event or user, and stops it for good on `shutdown`. */
export function createNativeAirbridgeTransport({
  sdk,
  allowed,
  onHandoff,
  onDeeplink,
}: TransportOptions): MmpTransport {
  let closed = false
  let state: 'off' | 'starting' | 'on' = 'off'

  function cleanUp() {
    closed = true
    const hadStarted = state !== 'off'
    state = 'off'
    if (!hadStarted) return
    for (const stop of [() => sdk.stopTracking(), () => sdk.clearUser(), () => sdk.disableSDK()]) {
      try {
        stop()
      } catch {
        // the other calls may still succeed
      }
    }
  }

  function receive(link: string) {
    if (closed || !allowed()) return
    const path = safeAirbridgeDestination(link, onHandoff)
    if (path !== null) onDeeplink?.(path)
  }

  function start(): boolean {
    if (closed || !allowed()) return false
    if (state === 'on') return true
    state = 'starting'
    try {
      // The service reports purchases, so the SDK must not report them a second time.
      sdk.stopInAppPurchaseTracking()
      sdk.setOnDeeplinkReceived(receive)
      sdk.enableSDK()
      sdk.startTracking()
    } catch (error) {
      cleanUp()
      throw error
    }
    state = 'on'
    return true
  }

  return {
    kind: 'live',
    async send(event) {
      if (closed || !allowed() || MMP_SERVER_EVENTS.has(event.name)) return
      const { category, semanticAttributes, customAttributes } = toAirbridgeEvent(event)
      if (start()) sdk.trackEvent(category, semanticAttributes, customAttributes)
    },
    async identify(userId) {
      if (userId !== null) {
        if (start()) sdk.setUserID(userId)
      } else if (state === 'on') sdk.clearUser()
    },
    async shutdown() {
      cleanUp()
    },
  }
}

/**
 * Wraps the SDK for a transport. While `isOwned` returns true, `createDeviceMmp` controls the SDK, so the
 * transport only sends events and can't start, stop or configure it.
 */
export function limitSharedSdk(sdk: TransportSdk, isOwned: () => boolean): TransportSdk {
  const unlessOwned =
    <Values extends unknown[]>(work: (...values: Values) => unknown) =>
    (...values: Values) =>
      isOwned() ? undefined : work(...values)
  return {
    /** Always allowed, because `createDeviceMmp` makes the same call. */
    stopInAppPurchaseTracking: () => sdk.stopInAppPurchaseTracking(),
    trackEvent: (...event) => sdk.trackEvent(...event),
    setOnDeeplinkReceived: unlessOwned(receive => sdk.setOnDeeplinkReceived(receive)),
    enableSDK: unlessOwned(() => sdk.enableSDK()),
    startTracking: unlessOwned(() => sdk.startTracking()),
    stopTracking: unlessOwned(() => sdk.stopTracking()),
    disableSDK: unlessOwned(() => sdk.disableSDK()),
    setUserID: unlessOwned(id => sdk.setUserID(id)),
    clearUser: unlessOwned(() => sdk.clearUser()),
  }
}

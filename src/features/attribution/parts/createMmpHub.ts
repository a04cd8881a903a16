import type { ApiCall } from '@/client/http/createApiClient'
import { createAsk } from '@/client/createAsk'
import type { Measurement } from '@/client/measurement'
import { MMP_DENIED_CONSENT } from '@/contract/measurement'
import { MmpConsentSettingsSchema, type MmpConsentSettings } from '@/contract/measurementConsent'
import type { AppActivity } from '@/platform/appActivity'
import type { MeasurementPlatform } from '@/platform/measurement'
import { answerWithin } from '@/rules/answerWithin'
import { APP_ANALYTICS_POLICY_VERSION } from '@/rules/attribution/appAnalyticsState'
import type { AttributionHandoff } from '@/rules/attribution/createAttributionHandoff'
import {
  createDeviceLink,
  DEVICE_CHECKOUT_BUDGET_MS,
  DEVICE_CONTEXT_RESUME_MS,
  type SendConsent,
  type DeviceLinkOptions,
} from '@/rules/attribution/createDeviceLink'
import type { DeviceMmp } from '@/rules/attribution/createDeviceMmp'
import { createMmpClient } from '@/rules/attribution/createMmpClient'
import { createMmpConsentLease } from '@/rules/attribution/createMmpConsentLease'
import {
  createNativeAirbridgeTransport,
  limitSharedSdk,
} from '@/rules/attribution/createNativeAirbridgeTransport'
import { validGaid } from '@/rules/attribution/advertisingId'
import { createTaskQueue } from '@/rules/createTaskQueue'

const CALL_LIMIT_MS = 5000
const PLATFORM = 'android'

export interface Checkout {
  productId: string
  store: 'google'
  coinAmount: number
}

interface HubServices {
  device: DeviceMmp
  environment: 'development' | 'production'
  platform: Pick<MeasurementPlatform, 'loadSdk' | 'androidAdvertisingId'>
  osVersion: string | null
  activity: Pick<AppActivity, 'isActive'>
  handoff: AttributionHandoff
  refused: DeviceLinkOptions['refused']
  uuid: () => string
  now?: () => number
}

/** Returns a function that creates the `SendConsent` of a session. */
function createConsentSenders() {
  // Sends consents in order, so that an earlier consent never replaces a later refusal.
  const enqueue = createTaskQueue()
  const consentCalls = new WeakMap<ApiCall, SendConsent>()
  // Returns the same function for the same `call`, as `createDeviceLink` takes a new one for a new session.
  return function consentSender(call: ApiCall): SendConsent {
    const existingSend = consentCalls.get(call)
    if (existingSend) return existingSend
    const send: SendConsent = (viewerId, options) =>
      enqueue(async () => {
        if (options.signal?.aborted) throw new Error('MMP_DISABLED')
        // No retry, because `createDeviceLink` repeats lost consents itself.
        const ask = createAsk(call, viewerId)
        return ask<'updateMmpConsent'>('/api/me/mmp-consent', { ...options, ifLost: 'fail' })
      })
    consentCalls.set(call, send)
    return send
  }
}

/**
 * Measures the signed-in viewer if both device and account allow it, and links purchases to campaigns. `link`
 * sends the choice made on this device to the service, `lease` reads the account's consent from there, and
 * `mmp` sends events only with that consent. Responses that arrive after the session has changed are ignored.
 */
export function createMmpHub(services: HubServices) {
  const {
    device,
    environment,
    platform,
    osVersion,
    activity,
    handoff,
    refused,
    uuid,
    now = Date.now,
  } = services
  let viewer: string | null = null
  // The signed-in viewer, even while the session is paused. A checkout uses it to find out whether another
  // viewer has signed in.
  let sessionViewer: string | null = null
  let api: ApiCall | null = null
  // Incremented when the session changes or pauses, so that work for the earlier session stops.
  let generation = 0
  // The id that links a purchase to this device's measurements.
  let contextId: string | null = null
  // The policy version of the account's current consent.
  let policyVersion: MmpConsentSettings['policyVersion'] | null = null
  // The context id of a paused session. Purchases may still use it for `DEVICE_CONTEXT_RESUME_MS`.
  let pausedContext: { viewer: string; contextId: string; at: number } | null = null
  let openPath: ((path: string) => void) | null = null

  const { live } = device.snapshot()
  const isInFront = () => live && activity.isActive()
  const isAllowedHere = () => device.snapshot().analytics
  const isPermitted = () => viewer !== null && lease.current(viewer).analytics

  const consentSender = createConsentSenders()

  const mmp = createMmpClient({
    mode: live ? 'live' : 'off',
    liveEnabled: live,
    environment,
    platform: PLATFORM,
    getConsent: () => (viewer === null ? MMP_DENIED_CONSENT : lease.current(viewer)),
    uuid,
    now: () => new Date(now()),
    async loadTransport() {
      const startGeneration = generation
      const sdk = isPermitted() ? await platform.loadSdk() : null
      if (!sdk || generation !== startGeneration || !isPermitted()) throw new Error('MMP_DISABLED')
      return createNativeAirbridgeTransport({
        sdk: limitSharedSdk(sdk, device.linkable),
        allowed: isPermitted,
        onHandoff: receiveToken,
        onDeeplink: path => openPath?.(path),
      })
    },
  })

  const lease = createMmpConsentLease({
    enabled: () => isInFront() && isAllowedHere(),
    async read(viewerId, signal) {
      if (!api) throw new Error('MMP_CONSENT_UNAVAILABLE')
      const options = { signal, timeoutMs: CALL_LIMIT_MS }
      return createAsk(api, viewerId)<'mmpConsent'>(`/api/me/mmp-consent?platform=${PLATFORM}`, options)
    },
    onGrant(settings) {
      policyVersion = settings.policyVersion
      void mmp.refreshConsent()
      void mmp.identify(viewer)
      redeem()
    },
    onRevoke() {
      forgetContext()
      pausedContext = null
      void mmp.refreshConsent()
    },
  })

  const link = createDeviceLink({
    device,
    platform: PLATFORM,
    policyVersion: APP_ANALYTICS_POLICY_VERSION,
    osVersion: async () => osVersion,
    advertisingId: platform.androidAdvertisingId,
    refused,
    onGrant(viewerId) {
      redeem()
      // `lease` may have read the old consent before the service stored the new one, so it reads again.
      if (!lease.current(viewerId).analytics) void lease.refresh(viewerId)
    },
    now,
  })

  device.subscribe(({ analytics }) => {
    if (analytics) return
    lease.revoke()
    forgetContext()
    pausedContext = null
  })

  function forgetContext() {
    contextId = null
    policyVersion = null
  }

  function redeem() {
    const call = api
    if (!call) return
    void handoff.redeem({
      viewer,
      allowed: isInFront() && link.granted(viewer),
      platform: PLATFORM,
      submit: (token, viewerId) =>
        createAsk(call, viewerId)<'redeemAttributionHandoff'>('/api/me/attribution/handoff', {
          body: { token, platform: PLATFORM },
          timeoutMs: CALL_LIMIT_MS,
          ifLost: 'fail',
        }),
    })
  }

  function receiveToken(token: string) {
    handoff.receive(token)
    redeem()
  }

  /** Sets the viewer and discards what belonged to the previous session. */
  function replaceViewer(next: string | null) {
    generation++
    viewer = next
    api = null
    forgetContext()
  }

  /** Unlike `refreshMmpSession`, loads no consent for `next`. */
  async function setMmpSession(next: string | null): Promise<void> {
    pausedContext = null
    sessionViewer = next
    replaceViewer(next)
    handoff.setViewer(next)
    lease.revoke()
    link.setViewer(next)
    await Promise.all([mmp.refreshConsent(), mmp.identify(next)])
  }

  /**
   * Reports this device to the service, which returns the `contextId` for the next purchase. Relies on the
   * account's consent and its `policyVersion`, while `link` does the same with the consent on this device.
   */
  async function bindPurchaseContext(call: ApiCall, signal: AbortSignal, deadline: number): Promise<void> {
    const [startGeneration, owner, version] = [generation, viewer, policyVersion]
    const isCurrent = () => !signal.aborted && generation === startGeneration && isPermitted()
    if (owner === null || version === null || !isCurrent()) return
    contextId = null
    try {
      const deviceUUID = await device.deviceUUID(signal)
      if (!isCurrent() || !deviceUUID || !osVersion) return
      const gaid = await platform.androidAdvertisingId(signal)
      if (!isCurrent()) return
      const response = await consentSender(call)(owner, {
        signal,
        timeoutMs: Math.max(1, deadline - now()),
        body: {
          platform: PLATFORM,
          analytics: true,
          policyVersion: version,
          deviceUUID,
          osVersion,
          ...(validGaid(gaid) && { gaid }),
        },
      })
      const settings = MmpConsentSettingsSchema.safeParse(response).data
      if (isCurrent() && settings?.analytics) contextId = settings.contextId
    } catch {
      // the purchase continues without a context id
    }
  }

  /** Runs `work` for at most `DEVICE_CHECKOUT_BUDGET_MS`, as the purchase waits for it. */
  async function withinCheckoutBudget(work: (signal: AbortSignal, deadline: number) => Promise<unknown>) {
    const controller = new AbortController()
    const pendingWork = work(controller.signal, now() + DEVICE_CHECKOUT_BUDGET_MS)
    await answerWithin(pendingWork, DEVICE_CHECKOUT_BUDGET_MS, null).catch(() => {}) // the purchase continues without measurement
    controller.abort() // stops work that takes longer
  }

  return {
    mmp,
    receiveToken,
    redeem,
    setMmpSession,
    invalidateMmpSession: () => void setMmpSession(null),
    async refreshMmpSession(next, call) {
      if (next !== null && next !== pausedContext?.viewer) pausedContext = null
      sessionViewer = next
      replaceViewer(next)
      handoff.setViewer(next)
      api = call
      link.setViewer(next, consentSender(call))
      redeem()
      if (next === null) lease.revoke()
      else await lease.refresh(next)
    },
    pauseMmpSession() {
      const contextToResume =
        viewer !== null && contextId !== null ? { viewer, contextId, at: now() } : pausedContext
      replaceViewer(null)
      handoff.pause()
      lease.revoke()
      void mmp.refreshConsent()
      void mmp.identify(null)
      link.pause()
      // Restores the value that `lease.revoke` has cleared above.
      pausedContext = contextToResume
    },
    mmpContextId() {
      if (!isAllowedHere()) return null
      if (contextId !== null && isPermitted()) return contextId
      if (
        pausedContext &&
        pausedContext.viewer === viewer &&
        now() - pausedContext.at <= DEVICE_CONTEXT_RESUME_MS
      ) {
        return pausedContext.contextId
      }
      return link.contextId()
    },
    /** Calls `listener` with the pages that campaign links open. Returns the unsubscribe function. */
    onMmpDeeplink(listener: (path: string) => void): () => void {
      openPath = listener
      return () => {
        if (openPath === listener) openPath = null
      }
    },
    async bindMmpPurchaseContext(call: ApiCall): Promise<void> {
      if (isPermitted()) {
        await withinCheckoutBudget((signal, deadline) => bindPurchaseContext(call, signal, deadline))
      }
    },
    /** Resolves to false if another viewer has signed in meanwhile. The purchase must then stop. */
    async prepareMmpCheckout(call: ApiCall, checkout: Checkout): Promise<boolean> {
      const [startGeneration, buyer] = [generation, sessionViewer]
      await withinCheckoutBudget(async (signal, deadline) => {
        // Without the account's consent, `mmpContextId` falls back to the context id of `link`.
        if (!mmp.canTrack('checkout_started')) return link.bindForCheckout(consentSender(call))
        const isSent = await mmp.track('checkout_started', checkout)
        if (isSent && !signal.aborted && generation === startGeneration)
          await bindPurchaseContext(call, signal, deadline)
      })
      return sessionViewer === buyer
    },
  } satisfies Measurement & Record<string, unknown>
}

export type MmpHub = ReturnType<typeof createMmpHub>

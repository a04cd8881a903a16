import {
  MMP_DEVICE_POLICY_VERSIONS,
  type MmpConsentInput,
  type MmpPlatform,
} from '@/contract/measurementConsent'
import { isUuid } from '../isUuid'
import { recordOf } from '../recordOf'
import { runLater, type Schedule } from '../runLater'
import { validGaid } from './advertisingId'
import type { DeviceMmp } from './createDeviceMmp'

export const DEVICE_LINK_BUDGET_MS = 5000
export const DEVICE_CHECKOUT_BUDGET_MS = 2000
/** How long after `pause` a purchase may still use the viewer's `contextId`. */
export const DEVICE_CONTEXT_RESUME_MS = 1_800_000

const REFUSE_AGAIN_AFTER_MS = 15_000

const OS_VERSION = /^\d{1,3}(?:\.\d{1,3}){0,3}$/

/**
 * Sends the viewer's consent or refusal to the service. The function must finish one request before it sends
 * the next, so that the service keeps the latest answer.
 */
export type SendConsent = (
  viewerId: string,
  options: { signal?: AbortSignal; timeoutMs: number; body: MmpConsentInput },
) => Promise<unknown>

export interface DeviceLinkOptions {
  device: Pick<DeviceMmp, 'snapshot' | 'subscribe' | 'identify' | 'linkable' | 'deviceUUID'>
  platform: MmpPlatform
  policyVersion: (typeof MMP_DEVICE_POLICY_VERSIONS)[number]
  osVersion: (signal: AbortSignal) => Promise<string | null>
  advertisingId?: (signal: AbortSignal) => Promise<string | null>
  /**
   * Storage on this device for the id of the viewer whose refusal the service has accepted. Empty if there is
   * none.
   */
  refused: { get(): Promise<string | null>; set(viewerId: string): Promise<void> }
  onGrant?: (viewerId: string) => void
  now?: () => number
  schedule?: Schedule
}

interface PausedContext {
  viewer: string
  contextId: string
  at: number
}

function settingsOf(response: unknown) {
  const { analytics, contextId } = recordOf(response) ?? {}
  if (typeof analytics !== 'boolean') return null
  return { analytics, contextId: isUuid(contextId) ? contextId : null }
}

/**
 * Reports to the service whether the signed-in viewer allows measuring on this device: `link` sends a consent,
 * `refuse` a refusal. After a consent, the service returns the `contextId`, which links purchases to what was
 * measured here.
 */
export function createDeviceLink({
  device,
  platform,
  policyVersion,
  osVersion,
  advertisingId,
  refused,
  onGrant,
  now = Date.now,
  schedule = runLater,
}: DeviceLinkOptions) {
  let viewer: string | null = null
  let sendRequest: SendConsent | null = null
  // Incremented when the viewer or the consent changes, so that responses to older requests are ignored.
  let generation = 0
  let contextId: string | null = null
  // The viewer whose consent the service has accepted.
  let grantedViewer: string | null = null
  // The viewer for whom the service has returned a context id.
  let linkedViewer: string | null = null
  let analytics = device.snapshot().analytics
  let linkable = device.linkable()
  let pausedContext: PausedContext | null = null
  let cancelRefusalRetry = () => {}
  // The value of `generation` for which a refusal is being sent, or null.
  let refusingGeneration: number | null = null

  const isFresh = ({ at }: PausedContext) => now() - at <= DEVICE_CONTEXT_RESUME_MS

  /**
   * Sends the viewer's consent, unless the service has already accepted it, and then this device's data, for
   * which the service returns the `contextId`.
   */
  async function link(budgetMs: number): Promise<void> {
    const [startGeneration, viewerId, send] = [generation, viewer, sendRequest]
    if (viewerId === null || !send || !device.linkable()) return
    const controller = new AbortController()
    const { signal } = controller
    const deadline = now() + budgetMs
    const cancel = schedule(() => controller.abort(), budgetMs)
    const isCurrent = () =>
      !signal.aborted && generation === startGeneration && viewer === viewerId && device.linkable()
    const sendConsent = async (deviceInfo: Partial<MmpConsentInput>) => {
      const response = await send(viewerId, {
        signal,
        timeoutMs: Math.max(1, deadline - now()),
        body: { platform, analytics: true, policyVersion, ...deviceInfo },
      })
      return isCurrent() ? settingsOf(response) : null
    }

    contextId = null
    try {
      if (grantedViewer !== viewerId) {
        // The consent sent below replaces the viewer's refusal at the service. Clears the stored id,
        // otherwise the viewer's next refusal would be skipped as already sent.
        if ((await refused.get()) === viewerId) await refused.set('')
        if (!isCurrent() || !(await sendConsent({}))?.analytics) return
        grantedViewer = viewerId
        onGrant?.(viewerId)
      }
      const deviceUUID = await device.deviceUUID(signal)
      if (!isCurrent() || !isUuid(deviceUUID)) return
      const version = await osVersion(signal)
      if (!isCurrent() || !version || !OS_VERSION.test(version)) return
      const adId = platform === 'android' && advertisingId ? await advertisingId(signal) : null
      if (!isCurrent()) return
      const gaid = validGaid(adId) ? { gaid: adId.toLowerCase() } : {}
      const settings = await sendConsent({ deviceUUID, osVersion: version, ...gaid })
      if (!settings?.analytics) return
      contextId = settings.contextId
      if (contextId !== null) linkedViewer = viewerId
    } catch {
      if (generation === startGeneration) contextId = null // the next `link` call tries again
    } finally {
      cancel()
      controller.abort()
    }
  }

  /**
   * Sends the viewer's refusal, and retries until the service accepts it. Does nothing if the service has
   * already accepted it.
   */
  async function refuse(delayMs = REFUSE_AGAIN_AFTER_MS): Promise<void> {
    cancelRefusalRetry()
    const [startGeneration, viewerId, send] = [generation, viewer, sendRequest]
    const mustRefuse = () => {
      const { live, answer } = device.snapshot()
      return generation === startGeneration && live && answer === 'refused'
    }
    if (viewerId === null || !send || !mustRefuse() || refusingGeneration === startGeneration) return
    refusingGeneration = startGeneration
    try {
      const refusedViewer = await refused.get().catch(() => null)
      if (refusedViewer === viewerId || !mustRefuse()) return
      const response = await send(viewerId, {
        timeoutMs: DEVICE_LINK_BUDGET_MS,
        body: { platform, analytics: false, policyVersion },
      })
      if (settingsOf(response)?.analytics !== false) throw new Error('The refusal was not taken.')
      if (!mustRefuse()) return
      await refused.set(viewerId).catch(() => null) // if this fails, the next start sends the refusal again
    } catch {
      if (mustRefuse()) cancelRefusalRetry = schedule(() => void refuse(2 * delayMs), delayMs)
    } finally {
      if (refusingGeneration === startGeneration) refusingGeneration = null
    }
  }

  function setViewer(nextViewer: string | null, send: SendConsent | null = null): void {
    const previousContext = pausedContext
    pausedContext = null
    const nextSendRequest = nextViewer === null ? null : send
    if (nextViewer === viewer && nextSendRequest === sendRequest) return
    generation++
    cancelRefusalRetry()
    const canResume =
      previousContext &&
      previousContext.viewer === nextViewer &&
      isFresh(previousContext) &&
      device.linkable()
    contextId = canResume ? previousContext.contextId : null
    // Kept while there is no viewer, so that a viewer who returns after a pause is not linked again.
    if (nextViewer !== null) {
      if (grantedViewer !== nextViewer) grantedViewer = null
      if (linkedViewer !== nextViewer) linkedViewer = null
    }
    viewer = nextViewer
    sendRequest = nextSendRequest
    device.identify(nextViewer)
    if (nextViewer === null || !sendRequest) return
    if (linkedViewer !== nextViewer) void link(DEVICE_LINK_BUDGET_MS)
    void refuse()
  }

  const unsubscribe = device.subscribe(state => {
    const wasLinkable = linkable
    linkable = device.linkable()
    if (state.analytics === analytics) {
      // If the viewer signed in before the SDK had loaded, the device is linked now.
      if (linkable && !wasLinkable && linkedViewer !== viewer) void link(DEVICE_LINK_BUDGET_MS)
      // If nothing was measured before, a refusal doesn't change `analytics`, but the service still has to
      // receive it.
      if (state.answer === 'refused') void refuse()
      return
    }
    analytics = state.analytics
    generation++
    contextId = null
    grantedViewer = null
    linkedViewer = null
    pausedContext = null
    if (analytics) void link(DEVICE_LINK_BUDGET_MS)
    else void refuse()
  })

  return {
    setViewer,
    /** Returns true when the device and the service both have this viewer's consent. */
    granted: (id: string | null): boolean =>
      id !== null && id === viewer && id === grantedViewer && device.linkable(),
    /** Removes the viewer. Purchases may still use the context id for `DEVICE_CONTEXT_RESUME_MS`. */
    pause(): void {
      const newContext =
        viewer !== null && contextId !== null && device.linkable()
          ? { viewer, contextId, at: now() }
          : pausedContext
      setViewer(null)
      pausedContext = newContext // `setViewer` has cleared it
    },
    async bindForCheckout(send: SendConsent): Promise<void> {
      if (viewer === null || !device.linkable()) return
      sendRequest = send
      await link(DEVICE_CHECKOUT_BUDGET_MS)
    },
    /** The id that links a purchase to this device's measurements, or null. */
    contextId(): string | null {
      if (!device.linkable()) return null
      if (viewer !== null) return contextId
      return pausedContext && isFresh(pausedContext) ? pausedContext.contextId : null
    },
    dispose(): void {
      cancelRefusalRetry()
      unsubscribe()
    },
  }
}

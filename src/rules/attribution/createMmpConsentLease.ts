import { MmpIdSchema } from '@/contract/measurement'
import { MmpConsentSettingsSchema, type MmpConsentSettings } from '@/contract/measurementConsent'
import { runLater, type Schedule } from '../runLater'
import { tryOr } from '../tryOr'

const READ_BUDGET_MS = 5000
/** How long a consent is valid, counted from the start of the request that confirmed it. */
const LEASE_MS = 30_000
/** Time between the start of a successful request for the consent and the next request. */
const REFRESH_AFTER_MS = 15_000

export interface MmpConsent {
  analytics: boolean
  watchHistory: boolean
}

interface MmpConsentLeaseOptions {
  /** Whether measurement may run at this moment. */
  enabled: () => boolean
  read: (viewerId: string, signal: AbortSignal) => Promise<unknown>
  onGrant?: (settings: MmpConsentSettings) => void
  /** Called when the consent ends, and when a request for it is aborted. */
  onRevoke: () => void
  /** A clock in milliseconds that only moves forward. */
  now?: () => number
  schedule?: Schedule
}

/** Settles like `response`, or resolves to null as soon as `signal` aborts. */
function unlessAborted(response: Promise<unknown>, signal: AbortSignal): Promise<unknown> {
  return new Promise((resolve, reject) => {
    signal.addEventListener('abort', () => resolve(null), { once: true })
    response.then(resolve, reject)
  })
}

/** Keeps the viewer's consent to measuring, which expires unless the service confirms it regularly. */
export function createMmpConsentLease({
  enabled,
  read,
  onGrant,
  onRevoke,
  now = () => globalThis.performance?.now() ?? NaN,
  schedule = runLater,
}: MmpConsentLeaseOptions) {
  let disposed = false
  // Incremented to ignore responses to earlier requests.
  let generation = 0
  let viewer: string | null = null
  // When the consent expires. 0 while there is no consent.
  let expiresAt = 0
  let requestController: AbortController | null = null
  const timers: (() => void)[] = []

  const stopTimers = () => timers.splice(0).forEach(stop => stop())

  const mayRun = () => !disposed && tryOr(enabled, false)

  /** Returns NaN if the clock throws. Then no consent is valid. */
  const time = () => tryOr(now, NaN)

  function revoke() {
    const endedRequest = requestController
    const wasActive = expiresAt > 0 || endedRequest !== null
    generation++
    viewer = null
    expiresAt = 0
    requestController = null
    stopTimers()
    endedRequest?.abort()
    // The consent ends even if `onRevoke` throws.
    if (wasActive) tryOr(onRevoke, undefined)
  }

  /** Also ends the consent if measurement may no longer run, or if the timer for its expiry is late. */
  function current(viewerId?: string): MmpConsent {
    // True also when `time` returns NaN.
    const hasExpired = expiresAt > 0 && !(time() < expiresAt)
    if (hasExpired || !mayRun()) revoke()
    return { analytics: expiresAt > 0 && (viewerId ?? viewer) === viewer, watchHistory: false }
  }

  /** Asks the service for the viewer's consent. While the viewer consents, asks again regularly. */
  async function readFor(viewerId: string): Promise<boolean> {
    const start = time()
    // A renewal must arrive before the current consent expires.
    const deadline = Math.min(expiresAt || Infinity, start + READ_BUDGET_MS)
    const startGeneration = ++generation
    const { signal } = (requestController = new AbortController())
    const refuse = () => {
      if (generation === startGeneration) revoke()
      return false
    }
    if (!Number.isFinite(start)) return refuse()
    timers.push(schedule(refuse, READ_BUDGET_MS))
    try {
      // Lets a `revoke` that follows at once prevent the request.
      await Promise.resolve()
      if (generation !== startGeneration) return false
      const response = await unlessAborted(read(viewerId, signal), signal)
      if (generation !== startGeneration) return false

      const settings = MmpConsentSettingsSchema.safeParse(response).data
      const respondedAt = time()
      const inTime = respondedAt >= start && respondedAt < deadline
      if (!settings?.analytics || !inTime || !mayRun()) return refuse()
      requestController = null
      expiresAt = start + LEASE_MS
      stopTimers()
      const renew = () => {
        if (current(viewerId).analytics) void readFor(viewerId)
      }
      timers.push(
        schedule(revoke, expiresAt - respondedAt),
        schedule(renew, Math.max(0, start + REFRESH_AFTER_MS - respondedAt)),
      )
      onGrant?.(settings)
      return generation === startGeneration && current(viewerId).analytics
    } catch {
      return refuse() // a failed request ends the consent at once
    }
  }

  return {
    /**
     * Returns the current consent of `viewerId`. Without `viewerId`, returns the consent of the viewer for
     * whom `refresh` was called last.
     */
    current,
    /**
     * Drops the current consent and asks the service for that of `viewerId`. Resolves to true if this viewer
     * allows measuring.
     */
    async refresh(viewerId: string): Promise<boolean> {
      revoke()
      if (!mayRun() || !MmpIdSchema.safeParse(viewerId).success) return false
      viewer = viewerId
      return readFor(viewerId)
    },
    revoke,
    dispose() {
      revoke()
      disposed = true
    },
  }
}

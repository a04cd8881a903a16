import { MMP_DENIED_CONSENT, MmpIdSchema } from '@/contract/measurement'
import { MmpConsentSettingsSchema, type MmpConsentSettings } from '@/contract/measurementConsent'
import { runLater, type Schedule } from '../runLater'
import { answerOr } from './answerOr'

const READ_BUDGET_MS = 5000
/** Both count from the start of the read that granted the lease, however late its answer came. */
const LEASE_MS = 30_000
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
  /** Called when a grant or a running read ends. */
  onRevoke: () => void
  /** A clock that only moves forward. */
  now?: () => number
  schedule?: Schedule
}

/** Settles with the answer, or with nothing as soon as the signal fires. */
function unlessAborted(answer: Promise<unknown>, signal: AbortSignal): Promise<unknown> {
  return new Promise((resolve, reject) => {
    signal.addEventListener('abort', () => resolve(null), { once: true })
    answer.then(resolve, reject)
  })
}

/** A consent that ends by itself unless the service keeps confirming it. */
export function createMmpConsentLease({
  enabled,
  read,
  onGrant,
  onRevoke,
  now = () => globalThis.performance?.now() ?? NaN,
  schedule = runLater,
}: MmpConsentLeaseOptions) {
  let disposed = false
  /** Answers that belong to an older generation are void. */
  let generation = 0
  let viewer: string | null = null
  let granted = false
  let expiresAt = 0
  let reading: AbortController | null = null
  const timers = new Map<'deadline' | 'expiry' | 'refresh', () => void>()

  function cancel(name: 'deadline' | 'expiry' | 'refresh') {
    timers.get(name)?.()
    timers.delete(name)
  }

  /** Who cannot answer does not allow. */
  const mayRun = () => !disposed && answerOr(enabled, false)

  /** A broken clock gives no time, and without a time nothing is granted. */
  const time = () => answerOr(now, NaN)

  function revoke() {
    const ended = reading
    const active = granted || ended !== null
    generation++
    granted = false
    viewer = null
    expiresAt = 0
    reading = null
    cancel('deadline')
    cancel('expiry')
    cancel('refresh')
    ended?.abort()
    if (!active) return
    try {
      onRevoke()
    } catch {
      // the lease has ended, whatever its owner makes of it
    }
  }

  function stopUnlessAllowed(): boolean {
    const allowed = mayRun()
    if (!allowed && (granted || reading)) revoke()
    return allowed
  }

  function current(viewerId?: string): MmpConsent {
    const denied = { ...MMP_DENIED_CONSENT }
    if (!stopUnlessAllowed() || !granted) return denied
    if (viewerId !== undefined && viewerId !== viewer) return denied
    if (time() < expiresAt) return { analytics: true, watchHistory: false }
    revoke()
    return denied
  }

  function accept(
    viewerId: string,
    settings: MmpConsentSettings,
    start: number,
    answeredAt: number,
  ): boolean {
    const mine = generation
    const expiry = start + LEASE_MS
    cancel('deadline')
    cancel('expiry')
    cancel('refresh')
    reading = null
    granted = true
    expiresAt = expiry
    const expire = () => {
      if (granted && expiresAt === expiry) revoke()
    }
    const renew = () => {
      if (generation === mine && current(viewerId).analytics) void readFor(viewerId)
    }
    timers.set('expiry', schedule(expire, expiry - answeredAt))
    timers.set('refresh', schedule(renew, Math.max(0, start + REFRESH_AFTER_MS - answeredAt)))
    onGrant?.(settings)
    return generation === mine && current(viewerId).analytics
  }

  async function readFor(viewerId: string): Promise<boolean> {
    if (!mayRun() || viewer !== viewerId) return false
    const previousExpiry = granted ? expiresAt : Infinity
    const mine = ++generation
    const handle = new AbortController()
    reading = handle
    const start = time()
    const refuse = () => {
      if (generation === mine) revoke()
      return false
    }
    if (!Number.isFinite(start)) return refuse()
    try {
      timers.set('deadline', schedule(refuse, READ_BUDGET_MS))
      await Promise.resolve()
      if (generation !== mine) return false
      const answer = await unlessAborted(read(viewerId, handle.signal), handle.signal)
      if (generation !== mine || !mayRun()) return false

      const settings = MmpConsentSettingsSchema.safeParse(answer).data
      const answeredAt = time()
      const inTime = answeredAt >= start && answeredAt < Math.min(start + READ_BUDGET_MS, previousExpiry)
      return settings?.analytics && inTime ? accept(viewerId, settings, start, answeredAt) : refuse()
    } catch {
      return refuse() // a failed read ends the lease at once
    } finally {
      if (generation === mine) {
        cancel('deadline')
        reading = null
      }
    }
  }

  return {
    /** The consent now; without a viewer for whoever holds the lease. */
    current,
    /** Ends the lease and asks anew. True once a fresh grant stands. */
    async refresh(viewerId: string): Promise<boolean> {
      if (!stopUnlessAllowed()) return false
      revoke()
      if (!MmpIdSchema.safeParse(viewerId).success) return false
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

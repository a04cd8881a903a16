import { answerWithin } from '../answerWithin'
import type { SessionCheckResult } from './sessionCheck'

/** Longest time between two session checks. */
export const SESSION_KEEPALIVE_INTERVAL_MS = 12 * 3_600_000
/** The service extends a session when it is checked at least this long after the last extension. */
export const SESSION_REFRESH_AGE_MS = 24 * 3_600_000
export const SESSION_KEEPALIVE_TIMEOUT_MS = 15_000
export const SESSION_KEEPALIVE_STORAGE_KEY = 'vorda.session-keepalive'
export const SESSION_KEEPALIVE_VISIBLE_POLL_MS = 3_600_000

/**
 * Added to the time of the next check. Otherwise the check could come too early to extend the session if the
 * clocks of device and service differ.
 */
const REFRESH_MARGIN_MS = 60_000

/**
 * Returns when to check the session next: after `interval`, or earlier if the service can extend the session
 * before that.
 */
export function nextSessionCheck(
  now: number,
  extendedAt: number | null,
  interval = SESSION_KEEPALIVE_INTERVAL_MS,
) {
  const latestCheckAt = now + interval
  if (extendedAt === null || !Number.isFinite(extendedAt)) return latestCheckAt
  const extendableAt = extendedAt + SESSION_REFRESH_AGE_MS + REFRESH_MARGIN_MS
  return extendableAt > now && extendableAt < latestCheckAt ? extendableAt : latestCheckAt
}

interface SessionKeepAliveOptions {
  /** Stores the time of the next check. */
  store: {
    read(): string | null | Promise<string | null>
    write(text: string): void | Promise<void>
  }
  check: () => Promise<SessionCheckResult>
  onSignedOut?: () => void
  now?: () => number
  intervalMs?: number
  timeoutMs?: number
}

/** Checks the session regularly, because the service ends sessions that are not used. */
export function createSessionKeepAlive({
  store,
  check,
  onSignedOut,
  now = Date.now,
  intervalMs = SESSION_KEEPALIVE_INTERVAL_MS,
  timeoutMs = SESSION_KEEPALIVE_TIMEOUT_MS,
}: SessionKeepAliveOptions) {
  let runningCheck: Promise<void> | null = null

  async function storedTime(): Promise<number> {
    try {
      return Number(await store.read())
    } catch {
      return NaN // NaN makes `checkIfDue` check the session
    }
  }

  async function checkIfDue() {
    const dueAt = await storedTime()
    const time = now()
    // Ignores a stored time that is more than one interval ahead. It was stored while the device's clock was
    // wrong.
    if (Number.isFinite(dueAt) && time < dueAt && dueAt - time <= intervalMs) return
    const outcome = await answerWithin(check(), timeoutMs, null).catch(() => null) // the next call of `touch` checks again
    if (!outcome || outcome.result === 'failed') return
    const extendedAt = outcome.result === 'signed-in' ? outcome.extendedAt : null
    try {
      await store.write(String(nextSessionCheck(time, extendedAt, intervalMs)))
    } catch {
      // without a stored time, the next call of `touch` checks again
    }
    if (outcome.result === 'signed-out') onSignedOut?.()
  }

  return {
    /** Checks the session if a check is due. Never rejects; calls during a check share its promise. */
    touch(): Promise<void> {
      const clearRunning = () => void (runningCheck = null)
      runningCheck ??= checkIfDue().then(clearRunning, clearRunning)
      return runningCheck
    },
  }
}

import { answerWithin } from '../answerWithin'
import type { SessionCheck } from './sessionCheck'

/** The longest time between two checks. */
export const SESSION_KEEPALIVE_INTERVAL_MS = 12 * 3_600_000
/** The service extends a session that was last extended this long ago. */
export const SESSION_REFRESH_AGE_MS = 24 * 3_600_000
export const SESSION_KEEPALIVE_TIMEOUT_MS = 15_000
export const SESSION_KEEPALIVE_STORAGE_KEY = 'vorda.session-keepalive'
export const SESSION_KEEPALIVE_VISIBLE_POLL_MS = 3_600_000

/** Lets the two clocks differ a little, so that a check does not come just too early. */
const REFRESH_MARGIN_MS = 60_000

/** The earlier of a full interval and the moment from which the service extends the session. */
export function nextSessionCheck(
  now: number,
  extendedAt: number | null,
  interval = SESSION_KEEPALIVE_INTERVAL_MS,
) {
  const latest = now + interval
  if (extendedAt === null || !Number.isFinite(extendedAt)) return latest
  const extendable = extendedAt + SESSION_REFRESH_AGE_MS + REFRESH_MARGIN_MS
  return extendable > now && extendable < latest ? extendable : latest
}

interface SessionKeepAliveOptions {
  /** Holds the time of the next check. */
  store: {
    read(): string | null | Promise<string | null>
    write(text: string): void | Promise<void>
  }
  check: () => Promise<SessionCheck>
  onSignedOut?: () => void
  now?: () => number
  intervalMs?: number
  timeoutMs?: number
}

/** Asks for the session now and then: a session that nobody asks for ends. */
export function createSessionKeepAlive({
  store,
  check,
  onSignedOut,
  now = Date.now,
  intervalMs = SESSION_KEEPALIVE_INTERVAL_MS,
  timeoutMs = SESSION_KEEPALIVE_TIMEOUT_MS,
}: SessionKeepAliveOptions) {
  let running: Promise<void> | null = null

  async function storedTime(): Promise<number> {
    try {
      return Number(await store.read())
    } catch {
      return NaN // an unreadable store means that the check runs
    }
  }

  async function run() {
    const due = await storedTime()
    const time = now()
    /** A time further ahead than one interval comes from a clock that was wrong. */
    if (Number.isFinite(due) && time < due && due - time <= intervalMs) return
    const outcome = await answerWithin(check(), timeoutMs, null).catch(() => null) // the next touch checks again
    if (!outcome || outcome.result === 'failed') return
    const extendedAt = outcome.result === 'signed-in' ? outcome.extendedAt : null
    try {
      await store.write(String(nextSessionCheck(time, extendedAt, intervalMs)))
    } catch {
      // without a stored time the next touch checks again
    }
    if (outcome.result === 'signed-out') onSignedOut?.()
  }

  return {
    /** Checks when it is time to. Never fails; a second touch joins the first. */
    touch(): Promise<void> {
      const stop = () => void (running = null)
      running ??= run().then(stop, stop)
      return running
    },
  }
}

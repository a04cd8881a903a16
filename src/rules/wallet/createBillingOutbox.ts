import { errorStatusOf } from '@/copy/errorKind'
import type { BillingDiagnosticEvent } from '@/contract/billingDiagnostics'
import { isForeignResponse } from '../session/readSessionWithRetry'

type Timer = ReturnType<typeof setTimeout>

export interface BillingOutboxOptions {
  send: (events: BillingDiagnosticEvent[]) => Promise<unknown>
  now?: () => number
  /**
   * Returns a number from 0 to 1. Spreads the retries, so that not all phones send at the same time after an
   * outage.
   */
  random?: () => number
  schedule?: (operation: () => void, delay: number) => Timer
  cancel?: (timer: Timer) => void
}

interface Entry {
  event: BillingDiagnosticEvent
  readonly expiresAt: number
  /** Number of failed attempts to send the event. */
  tries: number
  /** When to send the event next. Infinity after the last retry, until the app returns to the foreground. */
  sendAt: number
  /** True after the one extra attempt that each event gets when the app returns to the foreground. */
  retriedInForeground: boolean
}

const LIFETIME_MS = 300_000
const MAX_WAITING = 20
const MAX_BATCH = 10
const RETRY_DELAYS_MS = [1000, 3000, 10_000]
const BUSY_DELAY_MS = 60_000

const DISABLING_STATUSES: readonly unknown[] = [401, 403]
const DROPPING_STATUSES: readonly unknown[] = [400, 404, 413, 415]

/**
 * Collects diagnostic events in memory and sends them in batches. Ignores events while the outbox is
 * disabled.
 */
export function createBillingOutbox({
  send,
  now = Date.now,
  random = Math.random,
  schedule = setTimeout,
  cancel = clearTimeout,
}: BillingOutboxOptions) {
  let enabled = false
  let disposed = false
  let entries: Entry[] = []
  let sending = false
  // Incremented when the outbox is disabled, so that responses to earlier requests are ignored.
  let generation = 0
  let timer: Timer | null = null

  function dropExpired() {
    entries = entries.filter(({ expiresAt }) => expiresAt > now())
  }

  function scheduleFlush() {
    if (timer !== null) cancel(timer)
    timer = null
    dropExpired()
    if (!enabled || sending || entries.length === 0) return
    // `flush` also removes expired events, so it runs when the first one expires.
    const nextAt = Math.min(...entries.map(({ sendAt, expiresAt }) => Math.min(sendAt, expiresAt)))
    timer = schedule(() => void flush(), Math.max(0, nextAt - now()))
  }

  function retryLater(entry: Entry, status: number | null) {
    const delay = RETRY_DELAYS_MS[entry.tries]
    entry.tries += 1
    // After the last retry, only `foreground` can send the event again. The delays vary, so that not all
    // phones retry at the same time.
    entry.sendAt =
      delay === undefined ? Infinity : now() + (status === 429 ? BUSY_DELAY_MS : delay) * (1 + 0.2 * random())
  }

  function handleFailure(batch: readonly Entry[], status: number | null) {
    if (DISABLING_STATUSES.includes(status)) {
      enabled = false
      entries = []
    } else if (DROPPING_STATUSES.includes(status)) remove(batch)
    else for (const entry of batch) retryLater(entry, status)
  }

  function remove(batch: readonly Entry[]) {
    entries = entries.filter(entry => !batch.includes(entry))
  }

  async function flush() {
    dropExpired()
    const batch = entries.filter(({ sendAt }) => sendAt <= now()).slice(0, MAX_BATCH)
    if (batch.length === 0) return scheduleFlush()
    const startGeneration = generation
    const isCurrent = () => generation === startGeneration
    sending = true
    try {
      await send(batch.map(({ event }) => event))
      if (isCurrent()) remove(batch)
    } catch (error) {
      // The response may come from a hotel's sign-in page instead of the service. Its status is then ignored.
      if (isCurrent()) handleFailure(batch, isForeignResponse(error) ? null : errorStatusOf(error))
    }
    if (!isCurrent()) return
    sending = false
    scheduleFlush()
  }

  function setEnabled(on: boolean) {
    enabled = on && !disposed
    if (!on) {
      generation += 1
      sending = false
      entries = []
    }
    scheduleFlush()
  }

  return {
    /**
     * Adds an event, or replaces the queued event with the same id. If that one is just being sent and the
     * request succeeds, the new event is not sent, because the service already has a report about the same
     * failure.
     */
    add(event: BillingDiagnosticEvent) {
      if (!enabled) return
      dropExpired()
      const queued = entries.find(entry => entry.event.eventId === event.eventId)
      if (queued) queued.event = event
      else {
        const at = now()
        entries.push({ event, expiresAt: at + LIFETIME_MS, tries: 0, sendAt: at, retriedInForeground: false })
        entries = entries.slice(-MAX_WAITING)
      }
      scheduleFlush()
    },
    setEnabled,
    /** Call when the app returns to the foreground. Events whose retries have failed get one more attempt. */
    foreground() {
      for (const entry of entries) {
        if (entry.retriedInForeground || entry.sendAt !== Infinity) continue
        entry.retriedInForeground = true
        entry.sendAt = now()
      }
      scheduleFlush()
    },
    dispose() {
      disposed = true
      setEnabled(false)
    },
  }
}

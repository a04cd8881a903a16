import { errorStatusOf } from '@/copy/errorKind'
import type { BillingDiagnosticEvent } from '@/contract/billingDiagnostics'
import { isForeignAnswer } from '../session/readSessionWithRetry'

type Timer = ReturnType<typeof setTimeout>

export interface BillingUpload {
  send: (events: BillingDiagnosticEvent[]) => Promise<unknown>
  now?: () => number
  /** From 0 up to 1; spreads the repeats of many phones after an outage. */
  random?: () => number
  schedule?: (operation: () => void, delay: number) => Timer
  cancel?: (timer: Timer) => void
}

interface Entry {
  event: BillingDiagnosticEvent
  readonly expiresAt: number
  /** How often sending it has failed. */
  tries: number
  /** Infinity while it waits for a return to the foreground or for its end. */
  sendAt: number
  /** It has had the one more try that a return to the foreground gives. */
  rearmed: boolean
}

const LIFETIME_MS = 300_000
const MAX_WAITING = 20
const MAX_BATCH = 10
const RETRY_DELAYS_MS = [1000, 3000, 10_000]
const BUSY_DELAY_MS = 60_000

const REFUSED_REPORTER: readonly unknown[] = [401, 403]
const REFUSED_BATCH: readonly unknown[] = [400, 404, 413, 415]

/** Holds diagnostic events in memory and sends them in batches while it is switched on. */
export function createBillingOutbox({
  send,
  now = Date.now,
  random = Math.random,
  schedule = setTimeout,
  cancel = clearTimeout,
}: BillingUpload) {
  let enabled = false
  let disposed = false
  let entries: Entry[] = []
  let sending = false
  /** What a batch answers counts only in the generation in which it was sent. */
  let generation = 0
  let timer: Timer | null = null

  function dropExpired() {
    entries = entries.filter(({ expiresAt }) => expiresAt > now())
  }

  function arm() {
    if (timer !== null) cancel(timer)
    timer = null
    dropExpired()
    if (!enabled || sending || entries.length === 0) return
    const next = Math.min(...entries.map(({ sendAt, expiresAt }) => Math.min(sendAt, expiresAt)))
    timer = schedule(() => void flush(), Math.max(0, next - now()))
  }

  function retryLater(entry: Entry, status: number | null) {
    const delay = RETRY_DELAYS_MS[entry.tries]
    entry.tries += 1
    entry.sendAt =
      delay === undefined ? Infinity : now() + (status === 429 ? BUSY_DELAY_MS : delay) * (1 + 0.2 * random())
  }

  function failed(batch: readonly Entry[], status: number | null) {
    if (REFUSED_REPORTER.includes(status)) {
      enabled = false
      entries = []
    } else if (REFUSED_BATCH.includes(status)) remove(batch)
    else for (const entry of batch) retryLater(entry, status)
  }

  function remove(batch: readonly Entry[]) {
    entries = entries.filter(entry => !batch.includes(entry))
  }

  async function flush() {
    dropExpired()
    const batch = entries.filter(({ sendAt }) => sendAt <= now()).slice(0, MAX_BATCH)
    if (batch.length === 0) return arm()
    const sentIn = generation
    const isCurrent = () => generation === sentIn
    sending = true
    try {
      await send(batch.map(({ event }) => event))
      if (isCurrent()) remove(batch)
    } catch (error) {
      /** The page of a hotel's network says nothing about the service. */
      if (isCurrent()) failed(batch, isForeignAnswer(error) ? null : errorStatusOf(error))
    }
    if (!isCurrent()) return
    sending = false
    arm()
  }

  function setEnabled(on: boolean) {
    enabled = on && !disposed
    if (!on) {
      generation += 1
      sending = false
      entries = []
    }
    arm()
  }

  return {
    /** A later event of the same id takes the place of the earlier one. */
    add(event: BillingDiagnosticEvent) {
      if (!enabled) return
      dropExpired()
      const waiting = entries.find(entry => entry.event.eventId === event.eventId)
      if (waiting) waiting.event = event
      else {
        const at = now()
        entries.push({ event, expiresAt: at + LIFETIME_MS, tries: 0, sendAt: at, rearmed: false })
        entries = entries.slice(-MAX_WAITING)
      }
      arm()
    },
    setEnabled,
    foreground() {
      for (const entry of entries) {
        if (entry.rearmed || entry.sendAt !== Infinity) continue
        entry.rearmed = true
        entry.sendAt = now()
      }
      arm()
    },
    dispose() {
      disposed = true
      setEnabled(false)
    },
  }
}

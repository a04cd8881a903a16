import type { BillingDiagnosticEvent } from '@/contract/billingDiagnostics'
import { tryOr } from '../tryOr'
import {
  createBillingEvent,
  type BillingDiagnostic,
  type BillingEventInput,
  type BillingMetadata,
} from './createBillingEvent'
import { createBillingOutbox, type BillingOutboxOptions } from './createBillingOutbox'
import { normalizeBillingFailure } from './normalizeBillingFailure'

interface ReporterOptions extends BillingOutboxOptions {
  uuid: () => string
  metadata: BillingMetadata
}

/**
 * Creates an event for each step of a store purchase. Screens use the events to explain problems, and the
 * service receives them while the reporter is enabled.
 */
export interface BillingReporter {
  /**
   * Events with the same `key`, such as an error object, get the same id, because they report the same
   * failure.
   */
  record(input: BillingEventInput, key?: object | null): BillingDiagnostic | null
  attemptId(): string | null
  setEnabled(on: boolean): void
  foreground(): void
  dispose(): void
}

export function createBillingReporter({
  uuid,
  metadata,
  ...outboxOptions
}: ReporterOptions): BillingReporter {
  const { now = Date.now } = outboxOptions
  const outbox = createBillingOutbox(outboxOptions)
  // The last event about each error object, so that another event about that error gets the same id.
  let eventByKey = new WeakMap<object, BillingDiagnosticEvent>()

  /** Returns a new id, or null on a platform without random numbers. */
  const createId = () => tryOr<string | null>(uuid, null)

  function record(input: BillingEventInput, key?: object | null) {
    const previousEvent = key ? eventByKey.get(key) : undefined
    const eventId = previousEvent?.eventId ?? createId()
    if (eventId === null) return null
    const occurredAt = previousEvent?.occurredAt ?? new Date(now()).toISOString()
    const event = createBillingEvent(input, metadata, { eventId, occurredAt })
    if (!event) return null
    if (key) eventByKey.set(key, event)
    outbox.add(event)
    return { ...event, family: normalizeBillingFailure(event) }
  }

  function forget() {
    eventByKey = new WeakMap()
  }

  return {
    record,
    attemptId: createId,
    setEnabled(on) {
      if (!on) forget()
      outbox.setEnabled(on)
    },
    foreground: outbox.foreground,
    dispose() {
      forget()
      outbox.dispose()
    },
  }
}

import type { BillingDiagnosticEvent, BillingOrigin } from '@/contract/billingDiagnostics'
import type { BillingEventInput } from './createBillingEvent'

/** State of the store and the account while a screen that sells coins waits for them. */
export type StorePreparationState = Readonly<{
  /** True when the screen waits for the store. */
  enabled: boolean
  connected: boolean
  packsLoaded?: boolean
  accountLoaded: boolean
  accountFailed: boolean
  accountStatus?: number | null
  priced: boolean
  timedOut: boolean
  origin: Exclude<BillingOrigin, 'recovery'>
}>

export type PreparationTrack = Readonly<{
  phase: string
  /** When the wait began, in milliseconds. */
  since: number | null
  /** True once the viewer has been shown a problem during this wait. */
  reported: boolean
}>

/** `shows` is true when the event may change the guidance on the screen. Other events are only recorded. */
type PreparationReport = Readonly<{ shows: boolean; input: BillingEventInput }>

type Missing = BillingDiagnosticEvent['preparationMissing']

export const PREPARATION_IDLE: PreparationTrack = Object.freeze({ phase: '', since: null, reported: false })

export function preparationMissing(input: StorePreparationState): Missing {
  const { connected, packsLoaded = true, priced, accountLoaded } = input
  const missingParts: Missing = []
  if (!connected) missingParts.push('connection')
  if (!packsLoaded) missingParts.push('packs')
  else if (!priced) missingParts.push('products')
  if (!accountLoaded) missingParts.push('account')
  return missingParts
}

/**
 * Returns the name of the current phase, or an empty text when `enabled` is false. `preparationStep` reports
 * only when the phase changes.
 */
export function preparationKey(input: StorePreparationState): string {
  if (!input.enabled) return ''
  // Without packs there are no prices either, so missing packs and missing products count as one phase.
  const missingParts = preparationMissing(input).map(part => (part === 'packs' ? 'products' : part))
  if (missingParts.length === 0) return 'ready'
  if (input.accountFailed) return `account:${input.accountStatus ?? ''}`
  return input.timedOut ? `delayed:${missingParts.join(',')}` : 'waiting'
}

const preparationEvent = (
  input: StorePreparationState,
  result: BillingEventInput['result'],
  durationMs: number | null,
): BillingEventInput => ({
  eventName: 'preparation_result',
  stage: input.accountFailed ? 'account' : 'prepare',
  origin: input.origin,
  result,
  preparationMissing: preparationMissing(input),
  purchaseRequested: false,
  durationMs,
})

/**
 * Returns the event to record when the viewer leaves before the store is ready. Returns null if the store was
 * ready.
 */
export const preparationLeft = (
  { since }: PreparationTrack,
  input: StorePreparationState,
  now: number,
): BillingEventInput | null =>
  since !== null && preparationMissing(input).length > 0
    ? preparationEvent(input, 'cancelled', now - since)
    : null

const isTrouble = (phase: string) => phase.startsWith('account') || phase.startsWith('delayed')

/**
 * Call when the phase may have changed. Returns the new `track`, and a report when a problem begins, changes
 * or ends, or when the screen stops waiting before the store is ready.
 */
export function preparationStep(
  track: PreparationTrack,
  input: StorePreparationState,
  now: number,
): { track: PreparationTrack; report: PreparationReport | null } {
  const phase = preparationKey(input)
  const isReady = phase === 'ready'
  const isDisabled = phase === ''
  if (isDisabled) {
    const leaveEvent = preparationLeft(track, input, now)
    return {
      /** Keeps the phase, because only a change of phase is reported. */
      track: { phase: track.phase, since: null, reported: false },
      report: leaveEvent && { shows: false, input: leaveEvent },
    }
  }
  const since = track.since ?? (isReady ? null : now)
  if (phase === track.phase) return { track: { ...track, since }, report: null }

  // True when the viewer should see a new problem, or that the last one is solved.
  const shows = isTrouble(phase) || (isReady && isTrouble(track.phase))
  const event: BillingEventInput = {
    ...preparationEvent(
      input,
      isReady ? 'success_observed' : 'unresolved',
      since === null ? null : now - since,
    ),
    serverCode: input.accountStatus === 401 ? 'AUTH_REQUIRED' : null,
  }
  // After a problem, the end of the wait is recorded even if the viewer sees no change.
  const endsReportedWait = isReady && track.reported
  return {
    track: isReady
      ? { phase, since: null, reported: false }
      : { phase, since, reported: track.reported || shows },
    report: shows || endsReportedWait ? { shows, input: event } : null,
  }
}

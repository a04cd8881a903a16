import type { BillingDiagnosticEvent, BillingOrigin } from '@/contract/billingDiagnostics'
import type { BillingEventInput } from './billingEvent'

/** What a screen that sells coins knows of the store while it waits for it. */
export type PreparationInput = Readonly<{
  /** Whether the screen waits for the store at all. */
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
  /** Whether the viewer was told of trouble. */
  reported: boolean
}>

/** What shows may change the guidance on screen; the rest is only recorded. */
type PreparationReport = Readonly<{ shows: boolean; input: BillingEventInput }>

type Missing = BillingDiagnosticEvent['preparationMissing']

export const PREPARATION_IDLE: PreparationTrack = Object.freeze({ phase: '', since: null, reported: false })

export function preparationMissing(input: PreparationInput): Missing {
  const { connected, packsLoaded = true, priced, accountLoaded } = input
  const missing: Missing = []
  if (!connected) missing.push('connection')
  if (!packsLoaded) missing.push('packs')
  else if (!priced) missing.push('products')
  if (!accountLoaded) missing.push('account')
  return missing
}

/** Names the phase of the preparation, empty while there is none. A change of it is worth a report. */
export function preparationKey(input: PreparationInput): string {
  if (!input.enabled) return ''
  // Without packs there are no prices either, so a late list of packs alone starts no new phase.
  const missing = preparationMissing(input).map(part => (part === 'packs' ? 'products' : part))
  if (missing.length === 0) return 'ready'
  if (input.accountFailed) return `account:${input.accountStatus ?? ''}`
  return input.timedOut ? `delayed:${missing.join(',')}` : 'waiting'
}

const preparationEvent = (
  input: PreparationInput,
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

/** What is to be recorded when the viewer leaves before the store was ready. */
export const preparationLeft = (
  { since }: PreparationTrack,
  input: PreparationInput,
  now: number,
): BillingEventInput | null =>
  since !== null && preparationMissing(input).length > 0
    ? preparationEvent(input, 'cancelled', now - since)
    : null

const isTrouble = (phase: string) => phase.startsWith('account') || phase.startsWith('delayed')

export function preparationStep(
  track: PreparationTrack,
  input: PreparationInput,
  now: number,
): { track: PreparationTrack; report: PreparationReport | null } {
  const phase = preparationKey(input)
  const isReady = phase === 'ready'
  if (phase === '') {
    const left = preparationLeft(track, input, now)
    return {
      track: { phase: track.phase, since: null, reported: false },
      report: left && { shows: false, input: left },
    }
  }
  const since = track.since ?? (isReady ? null : now)
  if (phase === track.phase) return { track: { ...track, since }, report: null }

  const shows = isTrouble(phase) || (isReady && isTrouble(track.phase))
  const event: BillingEventInput = {
    ...preparationEvent(
      input,
      isReady ? 'success_observed' : 'unresolved',
      since === null ? null : now - since,
    ),
    serverCode: input.accountStatus === 401 ? 'AUTH_REQUIRED' : null,
  }
  return {
    track: isReady
      ? { phase, since: null, reported: false }
      : { phase, since, reported: track.reported || shows },
    report: shows || (isReady && track.reported) ? { shows, input: event } : null,
  }
}

import { formatCount, formatDate, type CountForms, type DateInput } from '@/copy/format'
import type { UiLocale } from '@/copy/locales'
import type { AccountDeletion } from '@/contract/viewer'

const DAY_MS = 86_400_000

/** How long a requested deletion can still be taken back. */
export const DELETION_GRACE_MS = 5 * DAY_MS

/** The word that the viewer types; it is the same in every language. */
export const DELETION_CONFIRMATION = 'DELETE'

export const deletionConfirmed = (acknowledged: boolean, typed: string): boolean =>
  acknowledged && typed === DELETION_CONFIRMATION

type DeletionResult =
  | Readonly<{ kind: 'deleted' }>
  | Readonly<{
      kind: 'scheduled'
      /** Empty when the service names no date. */
      at: string
    }>

/** What there is to tell of a request, which may have gone without an answer. */
export type DeletionOutcome =
  | DeletionResult
  /** The session has ended, by the deletion or otherwise, and only whoever signs in again is told which. */
  | Readonly<{ kind: 'unsure' }>
  /** The account is as active as before. */
  | Readonly<{ kind: 'notDone' }>

/** What the service has answered to the request; null when the account is as active as before. */
export function deletionResult({ status, scheduledFor }: AccountDeletion): DeletionResult | null {
  if (status === 'ACTIVE') return null
  return status === 'DELETED' ? { kind: 'deleted' } : { kind: 'scheduled', at: scheduledFor ?? '' }
}

/** The date in one piece, which no line of a sentence ends in. */
export const deletionDay = (at: DateInput, locale: UiLocale): string =>
  formatDate(at, locale).replaceAll(' ', '\u00a0')

/** A day that has begun counts as one, and there is always one left. Null for a date that cannot be read. */
export function deletionDaysLeft(scheduledFor: string, now = new Date()): number | null {
  const at = Date.parse(scheduledFor)
  return Number.isNaN(at) ? null : Math.max(1, Math.ceil((at - now.getTime()) / DAY_MS))
}

const DAYS_LEFT: CountForms = {
  en: ['{n} day left', '{n} days left'],
  ko: '{n}일 남음',
  ja: '残り{n}日',
  'zh-Hant': '還剩 {n} 天',
  'zh-Hans': '还剩 {n} 天',
  pt: ['Falta {n} dia', 'Faltam {n} dias'],
  es: ['Queda {n} día', 'Quedan {n} días'],
}

export function deletionDaysLeftLabel(scheduledFor: string, locale: UiLocale, now?: Date): string {
  const left = deletionDaysLeft(scheduledFor, now)
  return left === null ? '' : formatCount(left, DAYS_LEFT, locale)
}

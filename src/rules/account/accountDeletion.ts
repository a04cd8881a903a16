import { formatCount, formatDate, type CountForms, type DateInput } from '@/copy/format'
import type { UiLocale } from '@/copy/locales'
import type { AccountDeletion } from '@/contract/viewer'

const DAY_MS = 86_400_000

/** How long the viewer can cancel a requested deletion. */
export const DELETION_GRACE_MS = 5 * DAY_MS

/** The word that the viewer types; it is the same in every language. */
export const DELETION_CONFIRMATION_WORD = 'DELETE'

export const isDeletionConfirmed = (acknowledged: boolean, typedWord: string): boolean =>
  acknowledged && typedWord === DELETION_CONFIRMATION_WORD

type DeletionResult =
  | Readonly<{ kind: 'deleted' }>
  | Readonly<{
      kind: 'scheduled'
      /** The date of the deletion; empty when the service gives none. */
      at: string
    }>

/** What the viewer is told after requesting the deletion, even if the response was lost. */
export type DeletionOutcome =
  | DeletionResult
  /**
   * The response was lost and the session has ended, so the viewer has to sign in again to see the result.
   */
  | Readonly<{ kind: 'unsure' }>
  /** The account stays active. */
  | Readonly<{ kind: 'notDone' }>

/** Returns the result of a deletion request, or null when the account is still active. */
export function deletionResult({ status, scheduledFor }: AccountDeletion): DeletionResult | null {
  if (status === 'ACTIVE') return null
  return status === 'DELETED' ? { kind: 'deleted' } : { kind: 'scheduled', at: scheduledFor ?? '' }
}

/** The formatted date with non-breaking spaces, so that it never wraps. */
export const deletionDateLabel = (at: DateInput, locale: UiLocale): string =>
  formatDate(at, locale).replaceAll(' ', '\u00a0')

/** Returns the days until the deletion, rounded up and at least 1. Null for an invalid date. */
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
  const daysLeft = deletionDaysLeft(scheduledFor, now)
  return daysLeft === null ? '' : formatCount(daysLeft, DAYS_LEFT, locale)
}

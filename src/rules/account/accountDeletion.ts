import { formatCount, type CountForms } from '@/copy/format'
import type { UiLocale } from '@/copy/locales'
import type { AccountDeletion } from '@/contract/viewer'

const DAY_MS = 86_400_000

/** How long a requested deletion can still be taken back. */
export const DELETION_GRACE_MS = 5 * DAY_MS

/** The word that the viewer types; it is the same in every language. */
export const DELETION_CONFIRMATION = 'DELETE'

export const deletionConfirmed = (acknowledged: boolean, typed: string): boolean =>
  acknowledged && typed === DELETION_CONFIRMATION

export type DeletionResult =
  | Readonly<{ kind: 'cancelled' | 'deleted' }>
  | Readonly<{
      kind: 'scheduled'
      /** Empty when the service names no date. */
      at: string
    }>

export const deletionResult = ({ status, scheduledFor }: AccountDeletion): DeletionResult =>
  status === 'DELETED' ? { kind: 'deleted' } : { kind: 'scheduled', at: scheduledFor ?? '' }

/** A day that has begun counts as one, and there is always one left. */
export const deletionDaysLeft = (scheduledFor: string, now: Date): number =>
  Math.max(1, Math.ceil((Date.parse(scheduledFor) - now.getTime()) / DAY_MS))

const DAYS_LEFT: CountForms = {
  en: ['{n} day left', '{n} days left'],
  ko: '{n}일 남음',
  ja: '残り{n}日',
  'zh-Hant': '還剩 {n} 天',
  'zh-Hans': '还剩 {n} 天',
  pt: ['Falta {n} dia', 'Faltam {n} dias'],
  es: ['Queda {n} día', 'Quedan {n} días'],
}

export const deletionDaysLeftLabel = (scheduledFor: string, now: Date, locale: UiLocale): string =>
  formatCount(deletionDaysLeft(scheduledFor, now), DAYS_LEFT, locale)

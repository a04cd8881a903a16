import type { UiLocale } from '@/copy/locales'
import { message, type PlainMessageKey } from '@/copy/message'
import type { SupportCategory, SupportStatus } from '@/contract/envelope'
import type { SupportMessage } from '@/contract/support'

/** In the order of the form for a new case. */
export const SUPPORT_CATEGORIES: readonly SupportCategory[] = Object.freeze([
  'GENERAL',
  'PLAYBACK',
  'PURCHASE',
  'REFUND',
  'ACCOUNT_SECURITY',
  'RIGHTS',
])

/** Categories in which viewers might send passwords or card numbers, so the form warns them. */
export const SENSITIVE_SUPPORT_CATEGORIES: ReadonlySet<SupportCategory> = new Set([
  'REFUND',
  'ACCOUNT_SECURITY',
  'RIGHTS',
])

const CATEGORY_KEYS: Readonly<Record<SupportCategory, PlainMessageKey>> = {
  GENERAL: 'support.category.general',
  PLAYBACK: 'support.category.playback',
  PURCHASE: 'support.category.purchase',
  REFUND: 'support.category.refund',
  ACCOUNT_SECURITY: 'support.category.accountSecurity',
  RIGHTS: 'support.category.rights',
}

const STATUS_KEYS: Readonly<Record<SupportStatus, PlainMessageKey>> = {
  OPEN: 'support.status.open',
  NEEDS_HUMAN: 'support.status.needsHuman',
  IN_PROGRESS: 'support.status.inProgress',
  RESOLVED: 'support.status.resolved',
}

const AUTHOR_KEYS: Readonly<Record<SupportMessage['author'], PlainMessageKey>> = {
  CUSTOMER: 'support.author.customer',
  STAFF: 'support.author.staff',
  KB: 'support.author.kb',
}

export const supportCategoryLabel = (category: SupportCategory, locale: UiLocale): string =>
  message(locale, CATEGORY_KEYS[category])

export const supportStatusLabel = (status: SupportStatus, locale: UiLocale): string =>
  message(locale, STATUS_KEYS[status])

export const supportAuthorLabel = (author: SupportMessage['author'], locale: UiLocale): string =>
  message(locale, AUTHOR_KEYS[author])

export const supportOrderLabel = (locale: UiLocale): string => message(locale, 'support.order')

export const supportArticleReferenceLabel = (locale: UiLocale): string =>
  message(locale, 'support.articleReference')

import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'

/**
 * The wording to which a viewer agrees who turns on renting without confirmation. It speaks of owning, also where
 * episodes are rented: other words need a version of their own.
 */
export const SKIP_CONFIRM_CONSENT_VERSION = '2026-11-16'

export const skipConfirmConditions = (locale: UiLocale): string[] =>
  ([1, 2, 3, 4] as const).map(n => message(locale, `skipConfirm.condition${n}`))

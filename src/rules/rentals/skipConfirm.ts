import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'

/**
 * Version of the conditions that a viewer accepts to rent without confirmation. The conditions say "own" even
 * for rentals; correcting that needs a new version.
 */
export const SKIP_CONFIRM_CONSENT_VERSION = '2026-11-16'

export const skipConfirmConditions = (locale: UiLocale): string[] =>
  ([1, 2, 3, 4] as const).map(n => message(locale, `skipConfirm.condition${n}`))

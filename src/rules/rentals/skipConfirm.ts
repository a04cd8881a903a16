import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'

/**
 * Version of the conditions that a viewer accepts to rent without confirmation. The conditions wrongly say
 * "own" for rentals, too. A corrected text needs a new version.
 */
export const SKIP_CONFIRM_CONSENT_VERSION = '2026-11-16'

export const skipConfirmConditions = (locale: UiLocale): string[] =>
  ([1, 2, 3, 4] as const).map(n => message(locale, `skipConfirm.condition${n}`))

import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'

/**
 * Version of the conditions that a viewer accepts to rent without confirmation. A changed text needs a new
 * version. The current text has an error: it says that the viewer will own the episode, even if they only
 * rent it.
 */
export const SKIP_CONFIRM_CONSENT_VERSION = '2026-11-16'

export const skipConfirmConditions = (locale: UiLocale): string[] =>
  ([1, 2, 3, 4] as const).map(n => message(locale, `skipConfirm.condition${n}`))

import { errorMessage } from '@/copy/errorMessage'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { sentences } from '@/copy/sentences'

/** Returns the warning that the latest position was not saved, with the reason. */
export const playbackSaveWarning = (error: unknown, locale: UiLocale): string =>
  sentences(message(locale, 'player.progress.saveFailed'), errorMessage(error, locale)).trim()

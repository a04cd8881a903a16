import { errorMessage } from '@/copy/errorMessage'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { joinSentences } from '@/copy/joinSentences'

export const playbackSaveWarning = (error: unknown, locale: UiLocale): string =>
  joinSentences(message(locale, 'player.progress.saveFailed'), errorMessage(error, locale)).trim()

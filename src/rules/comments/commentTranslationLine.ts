import { isCoreUiLocale, type UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'

/** Says under a comment that a machine translated it, and from which language when that is known. */
export const commentTranslationLine = (
  locale: UiLocale,
  sourceLanguage: string | null | undefined,
): string =>
  isCoreUiLocale(sourceLanguage)
    ? message(locale, 'translation.aiTranslatedFrom', {
        language: message(locale, `language.${sourceLanguage}`),
      })
    : message(locale, 'translation.aiTranslated')

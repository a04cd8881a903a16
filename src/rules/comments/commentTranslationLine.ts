import { isCoreUiLocale, type UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'

/** The line under a machine-translated comment. It names the original language if that is known. */
export const commentTranslationLine = (
  locale: UiLocale,
  sourceLanguage: string | null | undefined,
): string =>
  isCoreUiLocale(sourceLanguage)
    ? message(locale, 'translation.aiTranslatedFrom', {
        language: message(locale, `language.${sourceLanguage}`),
      })
    : message(locale, 'translation.aiTranslated')

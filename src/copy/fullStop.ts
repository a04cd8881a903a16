import type { UiLocale } from './locales'

const FULL_WIDTH_LOCALES: readonly UiLocale[] = ['ja', 'zh-Hant', 'zh-Hans']

/** Returns the character that ends a sentence in the given language. */
export const fullStop = (locale: UiLocale) => (FULL_WIDTH_LOCALES.includes(locale) ? '。' : '.')

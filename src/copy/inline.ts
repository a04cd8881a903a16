import { UI_LOCALES, UI_LOCALE_TAGS, isUiLocale, type UiLocale } from './locales'

/** The texts besides English, Korean and Japanese. A missing locale falls back to English. */
export type ExtraLocaleTexts = Readonly<Partial<Record<UiLocale, string>>>

export type LocaleTexts = Readonly<Record<UiLocale, string>>

/** Like `say`, but the locale is already set. Screens pass such a function to code that returns texts. */
export type TextFunction = (en: string, ko: string, ja: string, others?: ExtraLocaleTexts) => string

export function say(locale: UiLocale, en: string, ko: string, ja: string, others?: ExtraLocaleTexts): string {
  if (locale === 'ko') return ko
  if (locale === 'ja') return ja
  return locale === 'en' ? en : (others?.[locale] ?? en)
}

export function pick<Value>(
  locale: UiLocale,
  table: Readonly<{ en: Value } & Partial<Record<UiLocale, Value>>>,
): Value {
  const value: Value | undefined = table[locale]
  return value === undefined ? table.en : value
}

export function everyLocale(en: string, ko: string, ja: string, others?: ExtraLocaleTexts): LocaleTexts {
  const texts: Partial<Record<UiLocale, string>> = {}
  for (const locale of UI_LOCALES) texts[locale] = say(locale, en, ko, ja, others)
  return Object.freeze(texts as Record<UiLocale, string>)
}

/**
 * Returns the language tag for formatting numbers and dates. An unknown locale is formatted as American
 * English.
 */
export const localeTag = (locale: string): string => UI_LOCALE_TAGS[isUiLocale(locale) ? locale : 'en']

export const intlTag = localeTag

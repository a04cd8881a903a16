/** The locales whose inline texts travel in an object of further texts, not as an argument of their own. */
export const EXTRA_UI_LOCALES = Object.freeze(['zh-Hant', 'zh-Hans', 'pt', 'es'] as const)

/** The languages that the whole interface is written in. */
export const CORE_UI_LOCALES = Object.freeze(['en', 'ko', 'ja', ...EXTRA_UI_LOCALES] as const)

/** Languages of subtitles; as app languages they read English with their own numbers and dates. */
export const SUBTITLE_ONLY_LOCALES = Object.freeze([
  'ru',
  'id',
  'vi',
  'de',
  'fr',
  'hi',
  'tr',
  'it',
  'th',
  'pl',
  'uk',
  'nl',
  'cs',
  'sv',
] as const)

export const UI_LOCALES = Object.freeze([...CORE_UI_LOCALES, ...SUBTITLE_ONLY_LOCALES] as const)

export type ExtraLocale = (typeof EXTRA_UI_LOCALES)[number]
export type CoreUiLocale = (typeof CORE_UI_LOCALES)[number]
export type UiLocale = (typeof UI_LOCALES)[number]

type PerLocale = Readonly<Record<UiLocale, string>>

/** Each language's name in that language, for language pickers. */
export const UI_LOCALE_LABELS: PerLocale = Object.freeze({
  en: 'English',
  ko: '한국어',
  ja: '日本語',
  'zh-Hant': '繁體中文',
  'zh-Hans': '简体中文',
  pt: 'Português',
  es: 'Español',
  ru: 'Русский',
  id: 'Bahasa Indonesia',
  vi: 'Tiếng Việt',
  de: 'Deutsch',
  fr: 'Français',
  hi: 'हिन्दी',
  tr: 'Türkçe',
  it: 'Italiano',
  th: 'ไทย',
  pl: 'Polski',
  uk: 'Українська',
  nl: 'Nederlands',
  cs: 'Čeština',
  sv: 'Svenska',
})

/** The language tags that numbers, money and dates are formatted with. Android knows Chinese only by its script. */
export const UI_LOCALE_TAGS: PerLocale = Object.freeze({
  en: 'en-US',
  ko: 'ko-KR',
  ja: 'ja-JP',
  'zh-Hant': 'zh-Hant-TW',
  'zh-Hans': 'zh-Hans-CN',
  pt: 'pt-BR',
  es: 'es-419',
  ru: 'ru-RU',
  id: 'id-ID',
  vi: 'vi-VN',
  de: 'de-DE',
  fr: 'fr-FR',
  hi: 'hi-IN',
  tr: 'tr-TR',
  it: 'it-IT',
  th: 'th-TH',
  pl: 'pl-PL',
  uk: 'uk-UA',
  nl: 'nl-NL',
  cs: 'cs-CZ',
  sv: 'sv-SE',
})

/** The locales as the metadata of social cards writes them. */
export const UI_LOCALE_OG: PerLocale = Object.freeze({
  en: 'en_US',
  ko: 'ko_KR',
  ja: 'ja_JP',
  'zh-Hant': 'zh_TW',
  'zh-Hans': 'zh_CN',
  pt: 'pt_BR',
  es: 'es_LA',
  ru: 'ru_RU',
  id: 'id_ID',
  vi: 'vi_VN',
  de: 'de_DE',
  fr: 'fr_FR',
  hi: 'hi_IN',
  tr: 'tr_TR',
  it: 'it_IT',
  th: 'th_TH',
  pl: 'pl_PL',
  uk: 'uk_UA',
  nl: 'nl_NL',
  cs: 'cs_CZ',
  sv: 'sv_SE',
})

const holds = (codes: readonly unknown[], value: unknown) => codes.includes(value)

export const isUiLocale = (value: unknown): value is UiLocale => holds(UI_LOCALES, value)

export const isCoreUiLocale = (value: unknown): value is CoreUiLocale => holds(CORE_UI_LOCALES, value)

export const isExtraLocale = (value: unknown): value is ExtraLocale => holds(EXTRA_UI_LOCALES, value)

/** The written language of a locale: a language of subtitles reads English. */
export const coreUiLocale = (value: unknown): CoreUiLocale => (isCoreUiLocale(value) ? value : 'en')

/** The language in which the metadata of a work is written. */
export const contentLocale = (locale: unknown): 'en' | 'ko' | 'ja' =>
  locale === 'ko' || locale === 'ja' ? locale : 'en'

/**
 * The locales whose texts are passed to `say` in `others`. English, Korean and Japanese have their own
 * arguments.
 */
export const EXTRA_UI_LOCALES = Object.freeze(['zh-Hant', 'zh-Hans', 'pt', 'es'] as const)

/** The languages that the whole app is translated into. */
export const CORE_UI_LOCALES = Object.freeze(['en', 'ko', 'ja', ...EXTRA_UI_LOCALES] as const)

/**
 * Languages in which the app has only subtitles. If the phone uses one of them, the app shows English texts,
 * but formats numbers and dates for that language.
 */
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

export type ExtraUiLocale = (typeof EXTRA_UI_LOCALES)[number]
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

/**
 * The language tags for formatting numbers, money and dates. The Chinese tags contain the script ("Hant" or
 * "Hans"), because Android needs it to tell traditional from simplified Chinese.
 */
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

/** The locales in the form that Open Graph metadata uses. */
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

const includesCode = (codes: readonly unknown[], value: unknown) => codes.includes(value)

export const isUiLocale = (value: unknown): value is UiLocale => includesCode(UI_LOCALES, value)

export const isCoreUiLocale = (value: unknown): value is CoreUiLocale => includesCode(CORE_UI_LOCALES, value)

export const isExtraLocale = (value: unknown): value is ExtraUiLocale => includesCode(EXTRA_UI_LOCALES, value)

/**
 * Returns the language in which the app's texts are shown. It is English for locales that only have
 * subtitles.
 */
export const coreUiLocale = (value: unknown): CoreUiLocale => (isCoreUiLocale(value) ? value : 'en')

/** Returns the language of a work's metadata for a viewer's locale. */
export const contentLocale = (locale: unknown): 'en' | 'ko' | 'ja' =>
  locale === 'ko' || locale === 'ja' ? locale : 'en'

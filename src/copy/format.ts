import { localeTag } from './inline'
import { coreUiLocale, type CoreUiLocale, type UiLocale } from './locales'

const numberFormats = new Map<string, Intl.NumberFormat>()
const dateFormats = new Map<string, Intl.DateTimeFormat>()

/** Returns the cached formatter for `key`, because creating one takes much longer than using it. */
function cachedFormat<Format>(formats: Map<string, Format>, key: string, build: () => Format): Format {
  const format = formats.get(key) ?? build()
  formats.set(key, format)
  return format
}

export function numberFormat(locale: UiLocale, options?: Intl.NumberFormatOptions): Intl.NumberFormat {
  const tag = localeTag(locale)
  const key = options ? tag + JSON.stringify(options) : tag
  return cachedFormat(numberFormats, key, () => new Intl.NumberFormat(tag, options))
}

/**
 * Returns a number as text. Whole numbers from 0 to 999 look the same in every language of the app, so they
 * need no formatter.
 */
export const formatNumber = (n: number, locale: UiLocale, options?: Intl.NumberFormatOptions): string =>
  !options && Number.isInteger(n) && n >= 0 && n < 1000 ? String(n) : numberFormat(locale, options).format(n)

/** A date, an ISO 8601 text or milliseconds since the epoch. */
export type DateInput = Date | string | number

export function dateOf(value: DateInput | null | undefined): Date | null {
  const date = value instanceof Date ? value : new Date(value ?? NaN)
  return Number.isNaN(date.getTime()) ? null : date
}

export function formatDate(
  value: DateInput | null | undefined,
  locale: UiLocale,
  options: Intl.DateTimeFormatOptions = { dateStyle: 'medium' },
): string {
  const date = dateOf(value)
  if (!date) return ''
  const tag = localeTag(locale)
  // The key contains the time zone, because a formatter keeps the time zone in which it was created.
  const key = tag + new Date().getTimezoneOffset() + JSON.stringify(options)
  const text = cachedFormat(dateFormats, key, () => new Intl.DateTimeFormat(tag, options)).format(date)
  // No line break between day and month in "26 de dez. de 2026", nor after the last dot of "2026. 12. 26.에".
  return text.replace(' de ', '\u00a0de\u00a0').replace(/\d\.$/, '$&\u2060')
}

type Unit = readonly [size: number, suffix: string]

const THOUSANDS: readonly Unit[] = [
  [1_000_000_000, 'B'],
  [1_000_000, 'M'],
  [1_000, 'K'],
]

const MYRIADS: Readonly<Partial<Record<UiLocale, readonly Unit[]>>> = {
  ko: [
    [100_000_000, '억'],
    [10_000, '만'],
    [1_000, '천'],
  ],
  ja: [
    [100_000_000, '億'],
    [10_000, '万'],
  ],
  'zh-Hant': [
    [100_000_000, '億'],
    [10_000, '萬'],
  ],
  'zh-Hans': [
    [100_000_000, '亿'],
    [10_000, '万'],
  ],
}

/** Returns a short count such as 1.2K or 3.4만, rounded down so that it never exceeds the real count. */
export function formatCompactCount(n: number, locale: UiLocale): string {
  const wholeNumber = Math.max(0, Math.floor(n))
  const unit = (MYRIADS[locale] ?? THOUSANDS).find(([size]) => wholeNumber >= size)
  if (!unit) return formatNumber(wholeNumber, locale)
  const [size, suffix] = unit
  const tenths = Math.floor((wholeNumber * 10) / size) / 10
  // Three digits are enough, so there is no decimal from 100 on.
  const short = tenths >= 100 ? Math.floor(tenths) : tenths
  // Portuguese and Spanish write a decimal comma.
  const digits =
    locale === 'pt' || locale === 'es'
      ? formatNumber(short, locale, { maximumFractionDigits: 1, useGrouping: false })
      : String(short)
  return digits + suffix
}

/** The singular, and the plural if the language has one. */
type Forms = readonly [one: string, other?: string]

/** A text for a count, with "{n}" for the number. */
export type CountForms = Readonly<{
  en: readonly [one: string, other: string]
  pt?: readonly [one: string, other: string]
  es?: readonly [one: string, other: string]
  ko?: string
  ja?: string
  'zh-Hant'?: string
  'zh-Hans'?: string
}>

const fill = (text: string, n: string) => text.replaceAll('{n}', () => n)

const pluralFormOf = ([one, other = one]: Forms, n: number) => (Math.abs(n) === 1 ? one : other)

export function formatCount(n: number, forms: CountForms, locale: UiLocale): string {
  const form = forms[coreUiLocale(locale)] ?? forms.en
  return fill(typeof form === 'string' ? form : pluralFormOf(form, n), formatNumber(n, locale))
}

type AgoTexts = Readonly<{ now: string; minutes: Forms; hours: Forms; days: Forms }>

const AGO: Readonly<Record<CoreUiLocale, AgoTexts>> = {
  en: {
    now: 'just now',
    minutes: ['{n} minute ago', '{n} minutes ago'],
    hours: ['{n} hour ago', '{n} hours ago'],
    days: ['yesterday', '{n} days ago'],
  },
  ko: { now: '방금 전', minutes: ['{n}분 전'], hours: ['{n}시간 전'], days: ['어제', '{n}일 전'] },
  ja: { now: 'たった今', minutes: ['{n}分前'], hours: ['{n}時間前'], days: ['昨日', '{n}日前'] },
  'zh-Hant': { now: '剛剛', minutes: ['{n} 分鐘前'], hours: ['{n} 小時前'], days: ['昨天', '{n} 天前'] },
  'zh-Hans': { now: '刚刚', minutes: ['{n} 分钟前'], hours: ['{n} 小时前'], days: ['昨天', '{n} 天前'] },
  pt: {
    now: 'agora mesmo',
    minutes: ['há {n} minuto', 'há {n} minutos'],
    hours: ['há {n} hora', 'há {n} horas'],
    days: ['ontem', 'há {n} dias'],
  },
  es: {
    now: 'justo ahora',
    minutes: ['hace {n} minuto', 'hace {n} minutos'],
    hours: ['hace {n} hora', 'hace {n} horas'],
    days: ['ayer', 'hace {n} días'],
  },
}

export function relativeTimeAgo(minutes: number, locale: UiLocale): string {
  const texts = AGO[coreUiLocale(locale)]
  const age = Math.round(minutes)
  const ago = (forms: Forms, n: number) => fill(pluralFormOf(forms, n), String(n))
  if (age < 1) return texts.now
  if (age < 60) return ago(texts.minutes, age)
  if (age < 1440) return ago(texts.hours, Math.round(age / 60))
  return ago(texts.days, Math.round(age / 1440))
}

const VIEWS: Readonly<Record<CoreUiLocale, Forms>> = {
  en: ['{n} view', '{n} views'],
  ko: ['조회수 {n}회'],
  ja: ['{n}回視聴'],
  'zh-Hant': ['{n} 次觀看'],
  'zh-Hans': ['{n} 次观看'],
  pt: ['{n} visualização', '{n} visualizações'],
  es: ['{n} vista', '{n} vistas'],
}

export function viewCountLabel(n: number | null | undefined, locale: UiLocale): string {
  if (typeof n !== 'number' || !(n >= 1)) return ''
  return fill(pluralFormOf(VIEWS[coreUiLocale(locale)], n), formatCompactCount(n, locale))
}

export const metaLine = (parts: readonly (string | number | false | null | undefined)[]): string =>
  parts.filter(part => part !== null && part !== undefined && part !== false && part !== '').join(' · ')

/** Prevents line breaks before a dot or arrow ("·" or "›"), so that no line starts with one. */
export const noBreakSeparators = (line: string): string =>
  line.replaceAll(/ ([·›])/g, '\u00a0$1').replaceAll(/([^\s\u2060])·/g, '$1\u2060·')

/** Prevents line breaks within "top-up", a date such as 2026-09-20 or a range such as 10–500. */
export const noBreakHyphens = (line: string): string => line.replaceAll(/[-–](?=\S)/g, '$&\u2060')

/**
 * Allows line breaks only at the dots between the parts of a line, so that no number is separated from its
 * unit.
 */
export const noBreakWithinParts = (line: string): string =>
  line
    .split(/\s· /)
    .map(part => part.replaceAll(' ', '\u00a0'))
    .join('\u00a0· ')

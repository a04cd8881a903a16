import { dateOf, formatCompactCount, formatNumber, relativeTimeAgo, type DateInput } from './format'
import type { UiLocale } from './locales'
import { message } from './message'

/** A whole number of the currency's smallest unit, such as cents. */
export type Money = Readonly<{ amountMinor: number; currency: string }>

const CURRENCIES_WITHOUT_DECIMALS =
  'BIF CLP DJF GNF ISK JPY KMF KRW PYG RWF UGX UYI VND VUV XAF XOF XPF'.split(' ')
const CURRENCIES_WITH_THREE_DECIMALS = 'BHD IQD JOD KWD LYD OMR TND'.split(' ')

/**
 * Returns how many decimal places a currency has. Phones disagree about this, so the list matches that of the
 * service.
 */
export function currencyDigits(currency: string): number {
  if (CURRENCIES_WITHOUT_DECIMALS.includes(currency)) return 0
  return CURRENCIES_WITH_THREE_DECIMALS.includes(currency) ? 3 : 2
}

export function formatMoney({ amountMinor, currency }: Money, locale: UiLocale): string {
  try {
    const amount = amountMinor / 10 ** currencyDigits(currency)
    return formatNumber(amount, locale, { style: 'currency', currency })
  } catch {
    return `${amountMinor} ${currency} (minor units)` // the platform knows no such currency
  }
}

/**
 * Returns the price of one unit when `money` buys `units` of them. If `units` is 0, negative or not finite,
 * returns the whole price.
 */
export function formatUnitPrice(money: Money, units: number, locale: UiLocale): string {
  if (!Number.isFinite(units) || units <= 0) return formatMoney(money, locale)
  const { amountMinor, currency } = money
  const digits = currencyDigits(currency)
  const price = amountMinor / 10 ** digits / units
  try {
    // A unit can cost less than the currency's smallest coin, so every currency may have two decimals here.
    return formatNumber(price, locale, {
      style: 'currency',
      currency,
      minimumFractionDigits: price > 0 && price < 1 ? 2 : Math.min(digits, 2),
      maximumFractionDigits: Math.max(digits, 2),
    })
  } catch {
    return `${price} ${currency}` // the platform knows no such currency
  }
}

type DayPatterns = readonly [sameYear: string, otherYear: string]

const MONTH_FIRST: DayPatterns = ['M/D', 'M/D/Y']
const YEAR_FIRST: DayPatterns = ['M/D', 'Y/M/D']
const DAY_FIRST: DayPatterns = ['D/M', 'D/M/Y']
const DOTTED: DayPatterns = ['D.M', 'D.M.Y']

const DAY_PATTERNS: Readonly<Record<UiLocale, DayPatterns>> = {
  en: MONTH_FIRST,
  ko: ['M.D', 'Y.M.D'],
  ja: YEAR_FIRST,
  'zh-Hant': YEAR_FIRST,
  'zh-Hans': YEAR_FIRST,
  pt: DAY_FIRST,
  es: DAY_FIRST,
  fr: DAY_FIRST,
  it: DAY_FIRST,
  id: DAY_FIRST,
  vi: DAY_FIRST,
  hi: DAY_FIRST,
  th: DAY_FIRST,
  de: ['D.M.', 'D.M.Y'],
  ru: DOTTED,
  uk: DOTTED,
  pl: DOTTED,
  cs: DOTTED,
  tr: DOTTED,
  nl: ['D-M', 'D-M-Y'],
  sv: ['D/M', 'Y-M-D'],
}

/** Returns the date in the phone's time zone, with the year only if it is not the current one. */
export function shortDay(
  value: DateInput | null | undefined,
  locale: UiLocale,
  now: DateInput = Date.now(),
): string {
  const date = dateOf(value)
  if (!date) return ''
  const year = date.getFullYear()
  const [sameYear, otherYear] = DAY_PATTERNS[locale] ?? MONTH_FIRST
  const digits: Record<string, number> = { Y: year, M: date.getMonth() + 1, D: date.getDate() }
  const pattern = year === dateOf(now)?.getFullYear() ? sameYear : otherYear
  return pattern.replace(/[YMD]/g, letter => String(digits[letter]))
}

const WEEK_MINUTES = 7 * 24 * 60

export function postedAt(
  value: DateInput | null | undefined,
  locale: UiLocale,
  now: DateInput = Date.now(),
): string {
  const date = dateOf(value)
  if (!date) return ''
  const minutes = (new Date(now).getTime() - date.getTime()) / 60_000
  return minutes < WEEK_MINUTES ? relativeTimeAgo(minutes, locale) : shortDay(date, locale, now)
}

/** Counts below 1 are not shown, so they become null. */
export const shownCount = (n: unknown): number | null => (typeof n === 'number' && n >= 1 ? n : null)

function countLabel(
  n: unknown,
  locale: UiLocale,
  key: 'counts.followers' | 'counts.series' | 'counts.comments' | 'counts.commentsShort',
): string {
  const count = shownCount(n)
  return count === null ? '' : message(locale, key, { count: formatNumber(count, locale) })
}

export const followerCountLabel = (n: unknown, locale: UiLocale) => countLabel(n, locale, 'counts.followers')

export const seriesCountLabel = (n: unknown, locale: UiLocale) => countLabel(n, locale, 'counts.series')

export const commentCountLabel = (n: unknown, locale: UiLocale, options?: Readonly<{ short?: boolean }>) =>
  countLabel(n, locale, options?.short ? 'counts.commentsShort' : 'counts.comments')

type CommentPage = Readonly<{ total: number; sources?: readonly Readonly<{ count: number }>[] | null }>

/** Returns how many comments a work has: the sum of the counts in `sources`, or `total` if that sum is 0. */
export const workCommentCount = ({ total, sources }: CommentPage): number =>
  (sources ?? []).reduce((sum, source) => sum + source.count, 0) || total

export function communityTabCount(n: unknown, locale: UiLocale): string | undefined {
  const count = shownCount(n)
  return count === null ? undefined : formatCompactCount(count, locale)
}

/** Returns a duration in words, for screen readers. */
export function spokenDuration(seconds: number, locale: UiLocale): string {
  const wholeSeconds = Number.isFinite(seconds) ? Math.max(0, Math.floor(seconds)) : 0
  const hours = Math.floor(wholeSeconds / 3600)
  const minutes = Math.floor((wholeSeconds % 3600) / 60)
  const rest = wholeSeconds % 60
  const parts: string[] = []
  if (hours > 0) parts.push(message(locale, 'duration.hours', { count: hours }))
  if (minutes > 0) parts.push(message(locale, 'duration.minutes', { count: minutes }))
  if (rest > 0 || wholeSeconds === 0) parts.push(message(locale, 'duration.seconds', { count: rest }))
  return parts.reduce((first, second) => message(locale, 'duration.pair', { first, second }))
}

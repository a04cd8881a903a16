import { formatDate } from '@/copy/format'
import type { UiLocale } from '@/copy/locales'
import { phrase, type Phrase } from '../phrase'

const SERVICE_ZONE = 'Asia/Seoul'

/** Returns the last day on which coins are valid: the day before, if they expire at midnight. */
export const rewardLastDay = (expiresAt: string | Date): Date => new Date(new Date(expiresAt).getTime() - 1)

type DayForm = Readonly<{ year?: 'numeric'; month: 'long' | 'short'; day: 'numeric' }>

/**
 * `formatDate` throws when the phone does not know `timeZone`. Then the service's time zone is tried, and
 * after that the phone's own.
 */
function zonedDate(date: Date, locale: UiLocale, form: DayForm, timeZone: string): string {
  for (const zone of [timeZone, SERVICE_ZONE, '']) {
    try {
      return formatDate(date, locale, zone ? { ...form, timeZone: zone } : form)
    } catch {
      // Try the next time zone.
    }
  }
  return ''
}

export const rewardLastDayLabel = (
  expiresAt: string | Date,
  locale: UiLocale,
  timeZone = SERVICE_ZONE,
  year?: 'numeric',
): string => zonedDate(rewardLastDay(expiresAt), locale, { year, month: 'long', day: 'numeric' }, timeZone)

const EXPIRES: Phrase = {
  en: 'Expires {date}',
  ko: '{date}까지',
  ja: '{date}まで',
  'zh-Hant': '有效至 {date}',
  'zh-Hans': '有效至 {date}',
  pt: 'Expira em {date}',
  es: 'Vence el {date}',
}

const LONG_MONTH: readonly UiLocale[] = ['ko', 'ja', 'zh-Hant', 'zh-Hans']

export function rewardExpiryLabel(
  expiresAt: string | Date,
  locale: UiLocale,
  timeZone = SERVICE_ZONE,
): string {
  const month = LONG_MONTH.includes(locale) ? 'long' : 'short'
  const date = zonedDate(rewardLastDay(expiresAt), locale, { month, day: 'numeric' }, timeZone)
  return phrase(EXPIRES, locale, { date })
}

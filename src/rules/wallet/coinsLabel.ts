import { formatNumber } from '@/copy/format'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'

/**
 * Formats an amount of coins, such as "5 coins". A text, such as a dash for an unknown balance, is not
 * formatted.
 */
export const coinsLabel = (coins: number | string, locale: UiLocale): string =>
  message(locale, 'coins.amount', { count: typeof coins === 'number' ? formatNumber(coins, locale) : coins })

import { formatNumber } from '@/copy/format'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'

/**
 * Returns a text such as "5 coins". Pass a text such as "—" instead of the number when the balance is
 * unknown.
 */
export const coinsLabel = (coins: number | string, locale: UiLocale): string =>
  message(locale, 'coins.amount', { count: typeof coins === 'number' ? formatNumber(coins, locale) : coins })

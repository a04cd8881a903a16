import { formatNumber } from '@/copy/format'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'

/** An amount of coins with its word. A text stands as it is, such as a dash for an unknown balance. */
export const coinsLabel = (coins: number | string, locale: UiLocale): string =>
  message(locale, 'coins.amount', { count: typeof coins === 'number' ? formatNumber(coins, locale) : coins })

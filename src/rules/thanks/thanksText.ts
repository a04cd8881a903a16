import type { UiLocale } from '@/copy/locales'
import { coinsLabel } from '../wallet/coinsLabel'
import { phrase } from '../phrase'
import { THANKS_TEXTS } from './thanksTexts'

export type ThanksTextKey = keyof typeof THANKS_TEXTS

export const thanksText = (
  locale: UiLocale,
  key: ThanksTextKey,
  values: Readonly<Record<string, string | number>> = {},
): string => phrase(THANKS_TEXTS[key], locale, values)

/** Formats coins for the placeholder `{amount}` in `THANKS_TEXTS`. */
export const thanksCoins = (coins: number | string, locale: UiLocale): string => coinsLabel(coins, locale)

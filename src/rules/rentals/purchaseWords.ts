import type { AccessMode } from '@/contract/envelope'
import { formatNumber } from '@/copy/format'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'

const FIRST_SYLLABLE = 0xac00
const LAST_SYLLABLE = 0xd7a3
/** Korean syllables are in groups of 28 in Unicode. Only the first of each group has no final consonant. */
const SYLLABLES_PER_VOWEL = 28

/**
 * True when a text ends in a Korean syllable with a final consonant. The particle after the text then
 * differs.
 */
export function koHasFinalConsonant(text: string): boolean {
  const code = text.trim().slice(-1).charCodeAt(0)
  return (
    code >= FIRST_SYLLABLE && code <= LAST_SYLLABLE && (code - FIRST_SYLLABLE) % SYLLABLES_PER_VOWEL !== 0
  )
}

/** True when a number, read aloud in Korean, takes 으로 instead of 로. */
export const koNumberTakesEuro = (n: number): boolean => [0, 3, 6].includes(Math.abs(Math.trunc(n)) % 10)

const prefixOf = (mode: AccessMode | null | undefined) => (mode === 'OWNED' ? 'ownership' : 'rentalSheet')

export const purchaseAsk = (
  locale: UiLocale,
  accessMode: AccessMode | null | undefined,
  item: string,
): string =>
  message(locale, `${prefixOf(accessMode)}.${koHasFinalConsonant(item) ? 'askConsonant' : 'askVowel'}`, {
    item,
  })

export const purchaseCta = (
  locale: UiLocale,
  accessMode: AccessMode | null | undefined,
  coins: number,
): string =>
  message(locale, `${prefixOf(accessMode)}.${koNumberTakesEuro(coins) ? 'buyEuro' : 'buyRo'}`, {
    coins: formatNumber(coins, locale),
  })

/** Like `purchaseCta`, for screen readers, which do not read the coin icon beside the number. */
export const purchaseAccessibilityLabel = (
  locale: UiLocale,
  accessMode: AccessMode | null | undefined,
  coins: number,
): string =>
  message(locale, accessMode === 'OWNED' ? 'playerAccess.ownFor' : 'playerAccess.rentFor', {
    price: formatNumber(coins, locale),
  })

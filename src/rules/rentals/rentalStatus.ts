import type { CoinPurchase } from '@/contract/commerce'
import { formatDate } from '@/copy/format'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { phrase } from '../phrase'
import { RENTAL_STATE_TEXTS } from './rentalTexts'

type Purchase = Readonly<Pick<CoinPurchase, 'accessMode' | 'rentalState' | 'startDeadline' | 'expiresAt'>>

/** Returns how long a bought episode can still be watched, as one line. */
export function rentalStatus(purchase: Purchase, locale: UiLocale): string {
  const { accessMode, rentalState, startDeadline, expiresAt } = purchase
  const until = (instant: string | null) => ({
    date: formatDate(instant, locale, { dateStyle: 'medium', timeStyle: 'short' }),
  })
  if (accessMode === 'OWNED' || rentalState === 'OWNED')
    return `${message(locale, 'ownership.label')} · ${message(locale, 'ownership.description')}`
  switch (rentalState) {
    case 'RENTED':
      return phrase(RENTAL_STATE_TEXTS.rented, locale, until(startDeadline))
    case 'ACTIVE':
      return phrase(RENTAL_STATE_TEXTS.active, locale, until(expiresAt))
    case 'EXPIRED_UNSTARTED':
    case 'EXPIRED':
      return phrase(RENTAL_STATE_TEXTS.expired, locale)
    default:
      return phrase(RENTAL_STATE_TEXTS.purchased, locale)
  }
}

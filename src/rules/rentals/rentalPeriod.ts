import type { CoinOffer } from '@/contract/commerce'
import { formatCount } from '@/copy/format'
import { fullStop } from '@/copy/fullStop'
import type { UiLocale } from '@/copy/locales'
import { message } from '@/copy/message'
import { joinSentences } from '@/copy/joinSentences'
import { phrase } from '../phrase'
import {
  DAY_PLURAL_FORMS,
  HOUR_PLURAL_FORMS,
  RENTAL_LICENSE_TEXT,
  RENTAL_TERMS_TEXT,
  RENTAL_WINDOW_TEXT,
  YEAR_RENTAL_TEXT,
} from './rentalTexts'

/** The terms of an offer, null for the usual rental. */
export type RentalTerms = Readonly<
  Pick<CoinOffer, 'accessMode' | 'accessDurationDays' | 'startWindowDays' | 'watchWindowHours'>
> | null

const YEAR_DAYS = 365

const durationDaysOf = (offer: RentalTerms) => offer?.accessDurationDays ?? YEAR_DAYS

/**
 * Returns a sentence for a rental that must be started within some days and then lasts some hours. Returns
 * null for other rentals.
 */
function windowSentence(offer: RentalTerms, locale: UiLocale): string | null {
  if (!offer || offer.accessDurationDays !== null) return null
  const { startWindowDays, watchWindowHours } = offer
  if (!startWindowDays || !watchWindowHours || startWindowDays < 0 || watchWindowHours < 0) return null
  return phrase(RENTAL_WINDOW_TEXT, locale, {
    days: formatCount(startWindowDays, DAY_PLURAL_FORMS, locale),
    hours: formatCount(watchWindowHours, HOUR_PLURAL_FORMS, locale),
  })
}

function shortPeriod(days: number, locale: UiLocale): string {
  if (days === YEAR_DAYS) return message(locale, 'rental.durationYear')
  return message(locale, days === 1 ? 'rental.durationDay' : 'rental.durationDays', { days })
}

/** Removes the full stop that some catalogs have at the end of these labels. */
const withoutFullStop = (label: string) => label.replace(/[.。]$/, '')

/** How long a rental lasts, as a label without a full stop. */
export function rentalPeriodLabel(offer: RentalTerms, locale: UiLocale, short = false): string {
  const { accessDurationDays = null, startWindowDays = null, watchWindowHours = null } = offer ?? {}
  // Rentals that have to be started within some days, and then last some hours. They have no short label.
  if (accessDurationDays === null && startWindowDays !== null && watchWindowHours !== null)
    return withoutFullStop(
      message(locale, 'rental.periodLegacy', { days: startWindowDays, hours: watchWindowHours }),
    )
  const days = durationDaysOf(offer)
  if (short) return shortPeriod(days, locale)
  return withoutFullStop(
    days === YEAR_DAYS
      ? message(locale, 'rental.periodYear')
      : message(locale, 'rental.periodDays', { days }),
  )
}

/** How long the viewer may watch, as a sentence. */
export function rentalPeriodSummary(offer: RentalTerms, locale: UiLocale = 'en', short = false): string {
  if (offer?.accessMode === 'OWNED') return message(locale, 'ownership.description')
  const windowText = windowSentence(offer, locale)
  if (windowText) return windowText
  const days = durationDaysOf(offer)
  if (short) return shortPeriod(days, locale)
  if (days === YEAR_DAYS) return phrase(YEAR_RENTAL_TEXT, locale)
  return rentalPeriodLabel(offer, locale) + fullStop(locale)
}

export const rentalTerms = (offer: RentalTerms, locale: UiLocale = 'en'): string =>
  joinSentences(rentalPeriodSummary(offer, locale), message(locale, 'rental.noRefunds'))

const uncapitalized = (sentence: string) => sentence.charAt(0).toLowerCase() + sentence.slice(1)

/** Returns the terms and the licence notice that are shown below the button that spends the coins. */
export function rentalDisclosure(offer: RentalTerms, locale: UiLocale): { terms: string; license: string } {
  if (offer?.accessMode === 'OWNED')
    return {
      terms: message(locale, 'ownership.refundNotice'),
      license: message(locale, 'ownership.licenseNotice'),
    }
  const windowText = windowSentence(offer, locale)
  const period = windowText ? uncapitalized(windowText) : rentalPeriodSummary(offer, locale)
  return {
    terms: phrase(RENTAL_TERMS_TEXT, locale, { period }),
    license: phrase(RENTAL_LICENSE_TEXT, locale),
  }
}

import type { UiLocale } from '@/copy/locales'
import { message, type PlainMessageKey } from '@/copy/message'

const NOT_RATED = 'Not rated'

const RATING_KEYS: ReadonlyMap<string, PlainMessageKey> = new Map([
  [NOT_RATED, 'contentRating.notRated'],
  ['All', 'contentRating.all'],
  ['12+', 'contentRating.12'],
  ['15+', 'contentRating.15'],
  ['18+', 'contentRating.adult'],
])

export const CONTENT_RATINGS: readonly string[] = Object.freeze([...RATING_KEYS.keys()])

const sameRating = (a: string, b: string) => a.trim().toLowerCase() === b.toLowerCase()

/** Returns a rating's label. A stored rating that is no longer in use stays as it is. */
export function ratingLabel(rating: string, locale: UiLocale): string {
  const key = RATING_KEYS.get(CONTENT_RATINGS.find(option => sameRating(rating, option)) ?? '')
  return key ? message(locale, key) : rating
}

export const isRated = (rating: string): boolean => rating.trim() !== '' && !sameRating(rating, NOT_RATED)

/** Returns the ratings to choose from, including a stored one that is no longer in use. */
export function ratingOptions(current: string): string[] {
  const options = CONTENT_RATINGS.filter(isRated)
  const storedRating = current.trim()
  return isRated(storedRating) && !options.includes(storedRating) ? [...options, storedRating] : options
}

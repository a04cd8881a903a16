import { isCoreUiLocale } from '@/copy/locales'

export const MINIMUM_SIGNUP_AGE = 14
export const ADULT_AGE = 19

/** The access reason of content that is locked until the viewer has proved their age. */
export const ADULT_VERIFICATION_REASON = 'ADULT_VERIFICATION_REQUIRED'

const BIRTH_DATE = /^(\d{4})-(\d{2})-(\d{2})(?:T\d{2}:\d{2}:\d{2}(?:\.\d+)?Z)?$/
const FIRST_BIRTH_YEAR = 1900

const isoText = (date: Date) => (Number.isNaN(date.getTime()) ? '' : date.toISOString())

/** Returns the birth date as YYYY-MM-DD, or null for an invalid one. */
export function parseBirthDate(value: unknown): string | null {
  const text = value instanceof Date ? isoText(value) : value
  const parts = typeof text === 'string' ? BIRTH_DATE.exec(text) : null
  if (!parts) return null
  const [year = NaN, month = NaN, day = NaN] = parts.slice(1).map(Number)
  const date = new Date(Date.UTC(year, month - 1, day))
  const exists = date.getUTCMonth() === month - 1 && date.getUTCDate() === day
  return exists && year >= FIRST_BIRTH_YEAR ? parts.slice(1).join('-') : null
}

/** Returns the age in whole years by UTC, or null for an invalid or future birth date. */
export function ageOn(birthDate: unknown, on: Date): number | null {
  const validBirthDate = parseBirthDate(birthDate)
  if (validBirthDate === null) return null
  const [year = NaN, month = NaN, day = NaN] = validBirthDate.split('-').map(Number)
  const monthDifference = on.getUTCMonth() + 1 - month
  const beforeBirthday = monthDifference < 0 || (monthDifference === 0 && on.getUTCDate() < day)
  const age = on.getUTCFullYear() - year - (beforeBirthday ? 1 : 0)
  return age < 0 ? null : age
}

const isAtLeast = (years: number, birthDate: unknown, on: Date) => (ageOn(birthDate, on) ?? -1) >= years

export const signUpAgeAllowed = (birthDate: unknown, on = new Date()): boolean =>
  isAtLeast(MINIMUM_SIGNUP_AGE, birthDate, on)

export const adultOn = (birthDate: unknown, on = new Date()): boolean => isAtLeast(ADULT_AGE, birthDate, on)

/**
 * With PORTONE, an identity service checks the age of the phone's owner. With DECLARATION, viewers only
 * declare their age.
 */
export type AdultVerificationMethod = 'PORTONE' | 'DECLARATION'

/**
 * In the app's languages other than Korean, a declaration is enough. Any other locale gets the stricter
 * check.
 */
export const adultVerificationMethodForLocale = (locale: string): AdultVerificationMethod =>
  isCoreUiLocale(locale) && locale !== 'ko' ? 'DECLARATION' : 'PORTONE'

type Countries = Readonly<{ request?: string | null; account?: string | null; signup?: string | null }>

/**
 * Returns PORTONE if the request or the account is from Korea. If the request's country is unknown, a sign-up
 * from Korea counts too. The locale decides only if no country is known.
 */
export function adultVerificationMethodFor(
  locale: string,
  { request, account, signup }: Countries = {},
): AdultVerificationMethod {
  if (request === 'KR' || account === 'KR') return 'PORTONE'
  if (request) return 'DECLARATION'
  if (signup === 'KR') return 'PORTONE'
  return account || signup ? 'DECLARATION' : adultVerificationMethodForLocale(locale)
}

/**
 * Returns when a verification ends, which is after one year. A verification from 29 February ends on 28
 * February.
 */
export function adultVerificationExpiresAt(verifiedAt: Date | string | number): Date {
  const expiresAt = new Date(verifiedAt)
  const month = expiresAt.getUTCMonth()
  expiresAt.setUTCFullYear(expiresAt.getUTCFullYear() + 1)
  if (expiresAt.getUTCMonth() !== month) expiresAt.setUTCDate(0)
  return expiresAt
}

export const adultVerificationCurrent = (verifiedAt: Date, now: Date): boolean =>
  verifiedAt <= now && now < adultVerificationExpiresAt(verifiedAt)

/**
 * True for a rating that means "adults only". Ratings are free text, so every text with the number 18 or 19
 * counts.
 */
export const isAdultRating = (rating: unknown): boolean => /(?:^|[^0-9])1[89](?![0-9])/.test(String(rating))

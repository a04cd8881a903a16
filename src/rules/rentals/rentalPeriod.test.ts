import type { UiLocale } from '@/copy/locales'
import { koHasFinalConsonant, koNumberTakesEuro, purchaseAsk, purchaseCta } from './purchaseWords'
import { rentalDisclosure, rentalPeriodLabel, rentalPeriodSummary, type RentalTerms } from './rentalPeriod'
import { rentalStatus } from './rentalStatus'

const offer = (
  accessDurationDays: number | null,
  startWindowDays: number | null = null,
  watchWindowHours: number | null = null,
): NonNullable<RentalTerms> => ({
  accessMode: 'RENTAL',
  accessDurationDays,
  startWindowDays,
  watchWindowHours,
})

test.each<[RentalTerms, UiLocale, string]>([
  [null, 'en', 'Watch for 1 year (365 days) from rental.'],
  [offer(null, 0, 48), 'en', 'Watch for 1 year (365 days) from rental.'],
  [offer(30), 'en', 'Watch for 30 days from rental.'],
  [offer(1), 'en', 'Watch for 1 day from rental.'],
  [offer(30), 'ko', '대여한 날부터 30일 동안 볼 수 있어요.'],
  [offer(null, 7, 1), 'en', 'Start within 7 days, then watch for 1 hour after you start.'],
  [offer(null, 7, 48), 'zh-Hant', '請在 7 天內開始觀看，開始後可觀看 48 小時。'],
  [{ ...offer(30), accessMode: 'OWNED' }, 'en', 'Streaming with no time limit'],
])('the terms %j in %s read: %s', (terms, locale, sentence) => {
  expect(rentalPeriodSummary(terms, locale)).toBe(sentence)
})

test('labels for the rental period have no full stop', () => {
  expect(rentalPeriodLabel(null, 'ko')).toBe('대여한 날부터 1년(365일) 동안 볼 수 있어요')
  expect(rentalPeriodLabel(offer(null, 7, 48), 'en')).toBe(
    'Start within 7 days · Watch for 48 hours after starting',
  )
  expect(rentalPeriodSummary(offer(1), 'en', true)).toBe('Rental period: 1 day')
})

test('the terms below the rental button contain the rental period', () => {
  expect(rentalDisclosure(null, 'en').terms).toBe(
    'Rental terms: Watch for 1 year (365 days) from rental. Rentals and used coins cannot be refunded.',
  )
  expect(rentalDisclosure(offer(null, 7, 48), 'en').terms).toBe(
    'Rental terms: start within 7 days, then watch for 48 hours after you start. Rentals and used coins cannot be refunded.',
  )
})

test('shows until when a bought episode can be watched', () => {
  const rented = { accessMode: 'RENTAL', startDeadline: null, expiresAt: '2026-06-01T12:00:00' } as const
  expect(rentalStatus({ ...rented, rentalState: 'ACTIVE' }, 'en')).toMatch(
    /^Watch until Jun 1, 2026, 12:00\sPM$/,
  )
  expect(rentalStatus({ ...rented, rentalState: 'RENTED' }, 'en')).toBe('Rented · Start by ')
  expect(rentalStatus({ ...rented, accessMode: 'OWNED', rentalState: 'EXPIRED' }, 'en')).toBe(
    'Owned · Streaming with no time limit',
  )
})

test('Korean particles follow the sound of the word and of the number', () => {
  expect(['예고편', '3화', 'Episode 3', ''].map(koHasFinalConsonant)).toEqual([true, false, false, false])
  const numbers = [0, 3, 1470, -3, 1, 4, 1471, Infinity]
  expect(numbers.map(koNumberTakesEuro)).toEqual([true, true, true, true, false, false, false, false])
  expect(purchaseAsk('ko', 'RENTAL', '예고편')).toBe('예고편을 대여할까요?')
  expect(purchaseCta('ko', 'OWNED', 1471)).toBe('1,471로 소장하기')
  expect(purchaseCta('ko', null, 1470)).toBe('1,470으로 대여하기')
})

import { activeRentals, rentalReferenceTime, timeLeft } from './activeRentals'

test('counts the rentals that can be watched, and finds the first to end', () => {
  const now = new Date('2026-06-01T00:00:00Z')
  const rental = (rentalState: 'RENTED' | 'ACTIVE' | 'EXPIRED' | 'OWNED', end: string | null) => ({
    rentalState,
    startDeadline: rentalState === 'RENTED' ? end : '2026-06-01T01:00:00Z',
    expiresAt: rentalState === 'RENTED' ? '2026-06-01T01:00:00Z' : end,
  })
  const live = activeRentals(
    [
      rental('RENTED', null),
      rental('ACTIVE', '2026-06-09T00:00:00Z'),
      rental('RENTED', '2026-06-03T00:00:00Z'),
      rental('ACTIVE', now.toISOString()),
      rental('ACTIVE', 'soon'),
      rental('EXPIRED', '2026-06-02T00:00:00Z'),
      rental('OWNED', null),
    ],
    now,
  )
  expect(live).toEqual({ count: 3, soonest: new Date('2026-06-03T00:00:00Z') })
})

test('a new rental for a year shows 365 days left, not 366', () => {
  const createdAt = '2026-06-01T00:05:00Z'
  const now = rentalReferenceTime([{ createdAt, startedAt: null }], new Date('2026-06-01T00:00:00Z'))
  expect(timeLeft(new Date('2027-06-01T00:05:00Z'), now)).toEqual({ unit: 'days', value: 365 })
})

test.each([
  [30, 'minutes', 1],
  [59 * 60, 'minutes', 59],
  [59.5 * 60, 'hours', 1],
  [47 * 3600, 'hours', 47],
  [47.5 * 3600, 'days', 2],
  [49 * 3600, 'days', 3],
])('for %s seconds left, the unit is %s and the number is %s', (seconds, unit, value) => {
  expect(timeLeft(new Date(seconds * 1000), 0)).toEqual({ unit, value })
})

import {
  adultOn,
  adultVerificationCurrent,
  adultVerificationExpiresAt,
  adultVerificationMethodFor,
  ageOn,
  isAdultRating,
  parseBirthDate,
  signUpAgeAllowed,
} from './ageRules'

test.each([
  ['2000-02-29', '2000-02-29'],
  ['1900-02-29', null],
  ['2001-02-29', null],
  ['1899-12-31', null],
  ['2000-13-01', null],
  ['2000-1-1', null],
  ['2000-01-01T25:00:00Z', '2000-01-01'],
  ['2000-01-01T00:00:00+09:00', null],
  [new Date('2000-01-02T00:00:00+09:00'), '2000-01-01'],
  [new Date('+010000-01-01T00:00:00Z'), null],
  [new Date(NaN), null],
  [20000101, null],
])('reads %s as the birth date %s', (value, date) => {
  expect(parseBirthDate(value)).toBe(date)
})

test('increases the age when the birthday begins in UTC', () => {
  const [eve, birthday] = [new Date('2024-06-14T23:59:59Z'), new Date('2024-06-15T00:00:00Z')]
  expect([ageOn('2010-06-15', eve), ageOn('2010-06-15', birthday)]).toEqual([13, 14])
  expect([signUpAgeAllowed('2010-06-15', eve), signUpAgeAllowed('2010-06-15', birthday)]).toEqual([
    false,
    true,
  ])
  expect([ageOn('2024-06-16', birthday), signUpAgeAllowed('', birthday)]).toEqual([null, false])
  expect(adultOn('2004-02-29', new Date('2023-02-28T00:00:00Z'))).toBe(false)
  expect(adultOn('2004-02-29', new Date('2023-03-01T00:00:00Z'))).toBe(true)
})

test.each([
  ['en', { request: 'KR', account: 'US' }, 'PORTONE'],
  ['ko', { request: 'US', signup: 'KR' }, 'DECLARATION'],
  ['en', { account: 'US', signup: 'KR' }, 'PORTONE'],
  ['ko', { account: 'US' }, 'DECLARATION'],
  ['ko', { request: 'kr' }, 'DECLARATION'],
  ['ko', undefined, 'PORTONE'],
  ['de', {}, 'PORTONE'],
  ['zh-Hans', {}, 'DECLARATION'],
])(
  "with the locale %s and the countries %j, the viewer's age is verified by %s",
  (locale, countries, method) => {
    expect(adultVerificationMethodFor(locale, countries)).toBe(method)
  },
)

test('a verification lasts one year', () => {
  const verified = new Date('2024-02-29T10:00:00Z')
  const end = new Date('2025-02-28T10:00:00Z')
  expect(adultVerificationExpiresAt(verified)).toEqual(end)
  expect(adultVerificationExpiresAt('2024-03-01T00:00:00Z')).toEqual(new Date('2025-03-01T00:00:00Z'))
  const moments = [new Date(verified.getTime() - 1), verified, new Date(end.getTime() - 1), end]
  expect(moments.map(now => adultVerificationCurrent(verified, now))).toEqual([false, true, true, false])
})

test('a rating counts as adult when it contains 18 or 19 as a separate number', () => {
  expect(['19', 'R18+', '만 19세', '119', '180', '15', undefined].map(isAdultRating)).toEqual([
    true,
    true,
    true,
    false,
    false,
    false,
    false,
  ])
})

import {
  commentCountLabel,
  followerCountLabel,
  formatMoney,
  formatUnitPrice,
  postedAt,
  shortDay,
  shownCount,
  spokenDuration,
  workCommentCount,
} from './labels'

test('shows money with the fraction digits of its currency', () => {
  expect(formatMoney({ amountMinor: 499, currency: 'USD' }, 'en')).toBe('$4.99')
  expect(formatMoney({ amountMinor: 1200, currency: 'KRW' }, 'ko')).toBe('₩1,200')
  expect(formatMoney({ amountMinor: 100, currency: 'US dollars' }, 'en')).toBe('100 US dollars (minor units)')
})

test('shows a low price per unit with decimals, even for a currency that has none', () => {
  const price = (amountMinor: number, currency: string, units: number) =>
    formatUnitPrice({ amountMinor, currency }, units, 'en')
  expect([
    price(50, 'KRW', 100),
    price(499, 'USD', 100),
    price(1200, 'KRW', 1),
    price(499, 'USD', 0),
  ]).toEqual(['₩0.50', '$0.05', '₩1,200', '$4.99'])
})

test.each([
  ['en', '3/7', '3/7/2024'],
  ['ko', '3.7', '2024.3.7'],
  ['de', '7.3.', '7.3.2024'],
  ['sv', '7/3', '2024-3-7'],
] as const)('the short date in %s is %s this year and %s for another year', (locale, sameYear, otherYear) => {
  const now = new Date(2025, 10, 1)
  expect(shortDay(new Date(2025, 2, 7), locale, now)).toBe(sameYear)
  expect(shortDay(new Date(2024, 2, 7), locale, now)).toBe(otherYear)
  expect(shortDay('soon', locale, now)).toBe('')
})

test("shows a post's age for a week, and then its date", () => {
  const now = new Date(2025, 2, 20, 12).getTime()
  const posted = (minutesAgo: number) => postedAt(now - minutesAgo * 60_000, 'en', now)
  expect([posted(-1), posted(90), posted(10_079), posted(10_080)]).toEqual([
    'just now',
    '2 hours ago',
    '7 days ago',
    '3/13',
  ])
})

test('hides counts below one, such as "0 followers"', () => {
  expect([0, 0.5, -1, NaN, '5', 1].map(shownCount)).toEqual([null, null, null, null, null, 1])
  expect([0, 1, 1234].map(n => followerCountLabel(n, 'en'))).toEqual(['', '1 follower', '1,234 followers'])
  expect(commentCountLabel(1, 'en')).toBe('1 comment')
})

test('the comment count of a work is the sum for its episodes, videos and posts, or `total` if that sum is 0', () => {
  expect(workCommentCount({ total: 9, sources: [{ count: 2 }, { count: 3 }] })).toBe(5)
  expect(workCommentCount({ total: 9, sources: [{ count: 0 }] })).toBe(9)
})

test.each([
  [-10, '0 seconds'],
  [NaN, '0 seconds'],
  [59.9, '59 seconds'],
  [60, '1 minute'],
  [3605, '1 hour 5 seconds'],
  [3725, '1 hour 2 minutes 5 seconds'],
])('%d seconds are read aloud as "%s"', (seconds, text) => {
  expect(spokenDuration(seconds, 'en')).toBe(text)
})

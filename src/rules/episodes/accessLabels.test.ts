import { accessTag } from './accessLabels'
import { workAccessBadge } from './workAccessBadge'

const plain = { amount: null, mode: null }

test.each<[Parameters<typeof accessTag>[0], object]>([
  [null, { kind: 'free', label: 'Free', ...plain }],
  [
    { state: 'LOCKED', reason: 'ADULT_VERIFICATION_REQUIRED', priceCoins: 30 },
    { kind: 'age', label: 'Age verification', ...plain },
  ],
  [
    { state: 'LOCKED', priceCoins: 1470, accessMode: 'OWNED' },
    { kind: 'price', label: 'Own · 1,470 coins', amount: '1,470', mode: 'Own' },
  ],
  [
    { state: 'LOCKED', priceCoins: 1 },
    { kind: 'price', label: '1 coin', amount: '1', mode: null },
  ],
  [
    { state: 'ENTITLED', reason: 'CHANNEL_TEAM', priceCoins: 30, accessMode: 'RENTAL' },
    { kind: 'price', label: 'Rent · 30 coins', amount: '30', mode: 'Rent' },
  ],
  [
    { state: 'ENTITLED', reason: 'CHANNEL_TEAM' },
    { kind: 'paid', label: 'Paid', ...plain },
  ],
  [
    { state: 'ENTITLED', reason: null },
    { kind: 'rented', label: 'Rented', ...plain },
  ],
  [
    { state: 'ENTITLED', accessMode: 'OWNED' },
    { kind: 'rented', label: 'Owned', ...plain },
  ],
  [{ state: 'YOUTUBE' }, { kind: 'youtube', label: 'YouTube', ...plain }],
  [{ state: 'TBD' }, { kind: 'pending', label: 'Distribution pending', ...plain }],
  [{ state: 'UNAVAILABLE' }, { kind: 'unavailable', label: 'Unavailable', ...plain }],
])('an episode with the access %j gets the label %j', (access, tag) => {
  expect(accessTag(access, 'en')).toEqual(tag)
})

const free = (...numbers: number[]) => numbers.map(number => ({ state: 'FREE' as const, number }))
const owned = { state: 'ENTITLED' as const, number: 8 }
const locked = { state: 'LOCKED' as const, number: 9 }

test.each([
  [free(4, 1, 3, 2), '4 free episodes'],
  [[...free(1, 0), locked], 'Trailer, Episode 1 free'],
  [[...free(2), owned], 'Episode 2 free · 1 purchased episode'],
  [[locked], 'All episodes paid'],
  [[], null],
])('a work with the episodes %j has the badge "%s"', (episodes, badge) => {
  expect(workAccessBadge(episodes, 'en')).toBe(badge)
})

import type { UiLocale } from '@/copy/locales'
import {
  continueItemLabel,
  episodeNumbersLabel,
  episodeTotalLabel,
  offerDisplayTitle,
  offeredItemName,
  purchaseDisplayTitle,
} from './episodeTitles'

test.each<[number[], UiLocale, string]>([
  [[], 'en', ''],
  [[0], 'en', 'Trailer'],
  [[-2], 'en', 'Unreleased episode'],
  [[1234], 'en', 'Episode 1,234'],
  [[3], 'ja', '第3話'],
  [[2, 1], 'en', 'Episodes 2, 1'],
  [[0, 1, 2], 'en', 'Trailer, Episodes 1, 2'],
  [[0, 3], 'ko', '예고편·3화'],
  [[1, 2], 'zh-Hant', '第 1、2 集'],
  [[1, 2], 'fr', 'Episodes 1, 2'],
])('the episodes %j in %s are called "%s"', (numbers, locale, label) => {
  expect(episodeNumbersLabel(numbers, locale)).toBe(label)
})

test("an offer of one known episode is titled by its number, and other offers keep the service's title", () => {
  const numberOf = (id: string) => ({ trailer: 0, third: 3 })[id]
  const titled = (unit: 'EPISODE' | 'WORK_PASS', ...episodeIds: string[]) =>
    offerDisplayTitle({ unit, episodeIds, title: 'As sold' }, numberOf, 'en')
  expect([titled('EPISODE', 'trailer'), titled('EPISODE', 'third')]).toEqual([
    'Rent Trailer',
    'Rent Episode 3',
  ])
  expect(offeredItemName({ unit: 'EPISODE', episodeIds: ['third'], title: 'As sold' }, numberOf, 'en')).toBe(
    'Episode 3',
  )
  expect([
    titled('EPISODE', 'unknown'),
    titled('EPISODE', 'third', 'trailer'),
    titled('WORK_PASS', 'third'),
  ]).toEqual(['As sold', 'As sold', 'As sold'])
})

test.each([
  [[3], '3화 대여'],
  [[-1], 'Bought'],
  [[1.5], 'Bought'],
  [[1, 2], 'Bought'],
  [undefined, 'Bought'],
])('a purchase of the episodes %j is titled "%s"', (episodeNumbers, title) => {
  expect(purchaseDisplayTitle({ episodeNumbers, title: 'Bought' }, 'ko')).toBe(title)
})

test("names specials and trailers in the viewer's language, and formats numbers of episodes", () => {
  expect(continueItemLabel({ specialKind: 'SIDE_STORY', episodeNumber: null }, 'zh-Hant')).toBe('外傳')
  expect(continueItemLabel({ episodeNumber: null }, 'es')).toBe('Tráiler')
  expect([0, 1, 1200].map(count => episodeTotalLabel(count, 'en'))).toEqual([
    '0 episodes',
    '1 episode',
    '1,200 episodes',
  ])
})

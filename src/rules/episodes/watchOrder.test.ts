import type { UiLocale } from '@/copy/locales'
import { numberedEpisodeTitle, unplacedSpecials, watchItemTitle, watchOrder } from './watchOrder'

const episodes = [3, 1, 0, -1].map(number => ({ id: `e${number}`, number }))
const special = (id: string, afterEpisodeId: string | null, specialOrdinal: number) => ({
  id,
  afterEpisodeId,
  specialOrdinal,
})
const specials = [
  special('late', null, 5),
  special('second', 'e1', 2),
  special('first', 'e1', 1),
  special('after the trailer', 'e0', 3),
  special('lost', 'gone', 0),
]

test('lists specials after their episode, and those without a listed episode separately', () => {
  const order = watchOrder(episodes, specials)
  expect(order.map(({ item }) => item.id)).toEqual([
    'e-1',
    'e0',
    'after the trailer',
    'e1',
    'first',
    'second',
    'e3',
  ])
  expect(order[4]).toMatchObject({ special: true, after: { id: 'e1' } })
  expect(unplacedSpecials(episodes, specials).map(({ id }) => id)).toEqual(['lost', 'late'])
  expect(watchOrder(episodes)).toHaveLength(4)
  expect(episodes[0]?.number).toBe(3)
})

test.each([
  [{ number: 4, title: '  ' }, 'Episode 4'],
  [{ number: 4, title: ' The call ' }, 'The call'],
  [{ number: 0, title: 'Teaser' }, 'Trailer · Teaser'],
  [{ specialKind: 'BEHIND' as const, title: '' }, 'Behind the scenes'],
  [{ specialKind: 'BEHIND' as const, title: 'On set' }, 'Behind the scenes · On set'],
])('%j is titled "%s"', (item, title) => {
  expect(watchItemTitle(item, 'en')).toBe(title)
})

test.each<[number, string, UiLocale, string]>([
  [3, 'Episode 3: The call', 'en', 'Episode 3: The call'],
  [3, 'episode3 the call', 'en', 'episode3 the call'],
  [1, 'Episode 12', 'en', 'Episode 1 · Episode 12'],
  [1, '1화 시작', 'ko', '1화 시작'],
  [2, 'The call', 'en', 'Episode 2 · The call'],
  [2, ' ', 'en', 'Episode 2'],
])('episode %s with the title "%s" in %s is shown as "%s"', (number, title, locale, shown) => {
  expect(numberedEpisodeTitle(number, title, locale)).toBe(shown)
})

import { series } from '../content/catalog'
import { channels } from '../content/channels'
import { createWorld } from '../world/createWorld'
import { carriesTags, channelMatches, seriesMatches } from './search'

const reader = { world: createWorld(), account: null, locale: 'en' } as const

test.each([
  ['a title', 'queen taster', 'the-queens-taster'],
  ['a title without its spaces', '창가맨뒷자리', 'window-seat-row-nine'],
  ['a keyword in English', 'school', 'window-seat-row-nine'],
  ['a keyword in Korean', '학원물', 'window-seat-row-nine'],
  ['the creator', '달우물', 'the-queens-taster'],
])('%s finds the series', (_, search, slug) => {
  const found = series.filter(one => seriesMatches(reader, one, search)).map(one => one.slug)
  expect(found).toContain(slug)
  expect(found.length).toBeLessThan(series.length)
})

test('channels are found by name and handle, and signs alone find nothing', () => {
  const found = (search: string) => channels.filter(one => channelMatches(one, search)).map(one => one.slug)
  expect([found('@lantern-row'), found('salt & iron'), found('달우물'), found('??')]).toEqual([
    ['lantern-row'],
    ['salt-and-iron'],
    ['moonwell'],
    [],
  ])
})

test('every keyword is needed, in any of its words', () => {
  const found = (tag: string) => series.filter(one => carriesTags(one, tag)).length
  expect(found('청춘|청게')).toBe(found('청춘'))
  expect(found('청춘')).toBeGreaterThan(found('청춘,학원물,동양풍'))
})

import { series } from '../content/catalog'
import { channels } from '../content/channels'
import { createWorld } from '../world/createWorld'
import { hasTags, channelMatches, seriesMatches } from './search'

const reader = { world: createWorld(), account: null, locale: 'en' } as const

test.each([
  ['its title', 'queen taster', 'the-queens-taster'],
  ['its title without spaces', '창가맨뒷자리', 'window-seat-row-nine'],
  ['an English keyword', 'school', 'window-seat-row-nine'],
  ['a Korean keyword', '학원물', 'window-seat-row-nine'],
  ['the name of its channel', '달우물', 'the-queens-taster'],
])('finds a series by %s', (_, search, slug) => {
  const found = series.filter(one => seriesMatches(reader, one, search)).map(one => one.slug)
  expect(found).toContain(slug)
  expect(found.length).toBeLessThan(series.length)
})

test('finds channels by name or handle, and nothing for punctuation alone', () => {
  const found = (search: string) => channels.filter(one => channelMatches(one, search)).map(one => one.slug)
  expect([found('@lantern-row'), found('salt & iron'), found('달우물'), found('??')]).toEqual([
    ['lantern-row'],
    ['salt-and-iron'],
    ['moonwell'],
    [],
  ])
})

test('the filter "a|b,c" finds series that have the keyword c and at least one of a and b', () => {
  const found = (tag: string) => series.filter(one => hasTags(one, tag)).length
  expect(found('청춘|청게')).toBe(found('청춘'))
  expect(found('청춘')).toBeGreaterThan(found('청춘,학원물,동양풍'))
})

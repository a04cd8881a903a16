import type { Catalog, CatalogWorkCard } from '@/contract/catalog'
import { RELEASE_DATE_PENDING_AT } from '@/contract/releaseDate'
import {
  containsAllSeries,
  keywordsByGroup,
  seriesEpisodeLine,
  seriesPath,
  type SeriesSortAndFilters,
} from './seriesBrowser'

const everything: SeriesSortAndFilters = { sort: 'latest', keywords: [], q: '', genre: '' }

test('the path of a series page includes the aliases of each keyword', () => {
  const base = '/api/catalog?locale=ko&includeHome=false&limit=24&sort='
  expect(seriesPath('ko', everything)).toBe(`${base}latest`)
  const tag = encodeURIComponent('청춘|청게|청춘로맨스,구원')
  expect(seriesPath('ko', { sort: 'popular', keywords: ['청춘', '구원'], q: 'a&b', genre: 'Fantasy' })).toBe(
    `${base}popular&genre=Fantasy&tag=${tag}&q=a%26b`,
  )
})

const catalog = (total: number, nextOffset: number | null = null) =>
  ({ total, nextOffset, works: Array.from({ length: total }, () => ({})) }) as Catalog

test.each([
  ['uses the home catalog when it is complete', catalog(24), everything, true],
  ['needs a request when there are more series than fit on one page', catalog(25), everything, false],
  ['needs a request when the home catalog has more pages', catalog(20, 20), everything, false],
  ['needs a request for another order', catalog(24), { ...everything, sort: 'popular' as const }, false],
  ['needs a request for a filter', catalog(24), { ...everything, genre: 'Fantasy' }, false],
  ['needs a request without a home catalog', null, everything, false],
])('the series view %s', (_, home, choice, expected) => {
  expect(containsAllSeries(home, choice)).toBe(expected)
})

test('does not offer a keyword that all series have', () => {
  const lines = keywordsByGroup(['BL', 'bl', '느와르', '티격태격'])
  expect(lines.map(({ group }) => group)).toEqual(['relation', 'setting', 'top', 'bottom'])
  const offered = lines.flatMap(({ keywords }) => keywords)
  expect(['BL', 'bl', '느와르'].map(word => offered.includes(word))).toEqual([false, false, true])
})

test('describes a series by its newest episode, or else by its next one', () => {
  const channel = { name: 'Moonwell' } as CatalogWorkCard['channel']
  const episode = { number: 9, at: '2026-03-04T12:00:00Z' } as NonNullable<CatalogWorkCard['latestEpisode']>
  const undated = { ...episode, at: RELEASE_DATE_PENDING_AT }
  const metas = [
    { latestEpisode: episode, nextEpisode: episode },
    { nextEpisode: episode },
    { nextEpisode: undated },
    {},
  ]
  expect(metas.map(work => seriesEpisodeLine({ channel, ...work }, 'en'))).toEqual([
    'Moonwell · EP.9 out',
    'Out March 4',
    '',
    '',
  ])
})

import type { Catalog, CatalogWorkCard } from '@/contract/catalog'
import { catalogPagePath, NOTHING_FOUND, withPage } from './searchPages'

const work = (id: string, title = id): CatalogWorkCard => ({
  id,
  title,
  slug: id,
  kind: 'SERIES',
  year: 2026,
  rating: 'ALL',
  genres: [],
  tags: [],
  synopsis: '',
  heroUrl: '',
  posterUrl: '',
  episodeCount: 1,
  releaseSurface: 'VORDA_HOSTED',
  saved: false,
  progressPercent: null,
  sourceLanguage: 'en',
  dataMode: 'TEST',
  channel: { id: 'c', slug: 'c', name: 'C' },
})
const page = (...works: CatalogWorkCard[]): Catalog => ({
  works,
  featured: null,
  rails: [],
  query: '',
  genres: [],
  total: 9,
  nextOffset: null,
})

test('a further page adds the works that are new, and another search begins anew', () => {
  const first = withPage(NOTHING_FOUND, 'moon', 0, page(work('a'), work('b')))
  const second = withPage(first, 'moon', 20, page(work('b', 'Renamed'), work('c')))
  expect(second.works.map(({ title }) => title)).toEqual(['a', 'b', 'c'])
  expect(withPage(second, 'moon', 0, page(work('d'))).works).toEqual([work('d')])
  expect(withPage(second, 'sun', 20, page(work('d'))).works).toEqual([work('d')])
})

test('the service is asked in its own terms', () => {
  const paging = 'includeHome=false&limit=20&offset=0'
  expect(catalogPagePath('en', { q: '', tags: [] }, 0)).toBe(`/api/catalog?locale=en&${paging}`)
  expect(catalogPagePath('en', { q: 'a&b', tags: [] }, 0)).toBe(`/api/catalog?locale=en&q=a%26b&${paging}`)
})

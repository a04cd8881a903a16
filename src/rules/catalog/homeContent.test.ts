import type { CatalogWorkCard } from '@/contract/catalog'
import { homeContent } from './homeContent'

const work = (id: string, tags: string[] = [], at?: string) =>
  ({ id, slug: id, tags, latestEpisode: at ? { id: `e-${id}`, number: 1, at } : null }) as CatalogWorkCard

const works = [work('a', ['혐관']), work('b', ['청게'], '2026-01-02T00:00:00Z'), work('c')]
const ids = (list: readonly CatalogWorkCard[]) => list.map(({ id }) => id).join('')

test.each([
  ['chooses works automatically', {}, 'abc', 'abc', 'b'],
  [
    'shows what the editors chose',
    { featured: works[2], top10: [works[1]!], editorPick: 'c' },
    'cab',
    'b',
    'c',
  ],
  [
    'shows nothing where the editors have chosen nothing',
    { hero: [], top10: [], editorPick: '' },
    '',
    '',
    '',
  ],
  [
    "recommends a work automatically when the editors haven't decided",
    { editorPick: null },
    'abc',
    'abc',
    'b',
  ],
])('the home screen %s', (_, chosen, heroes, top, pick) => {
  const content = homeContent({ works, ...chosen })
  expect([ids(content.heroes), ids(content.top), content.pick]).toEqual([heroes, top, pick])
})

test('leaves a keyword shelf without works empty, and keeps the others in place', () => {
  const { shelves } = homeContent({ works })
  expect(shelves.map(shelf => ids(shelf.works))).toEqual(['a', '', 'b', '', ''])
})

test('the home screen is empty until the catalog has loaded', () => {
  const { heroes, latest, top, pick } = homeContent(null)
  expect([heroes, latest, top, pick]).toEqual([[], [], [], null])
})

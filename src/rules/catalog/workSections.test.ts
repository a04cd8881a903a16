import type { Episode, PublicWorkSpecial, PublicWorkVideo, WorkSpecial } from '@/contract/works'
import {
  effectiveEpisodeFilter,
  filterEpisodeList,
  offeredEpisodeFilters,
  type EpisodeListFilter,
} from './episodeListFilter'
import { workSections } from './workSections'
import { activeWorkTab, workTabs, type WorkTab } from './workTabs'

const ACCESS = { state: 'FREE', reason: null, purchaseAllowed: false } as const
const item = (id: string) => ({
  id,
  title: id,
  description: '',
  durationSeconds: 60,
  thumbnailUrl: '',
  releaseAt: null,
  access: ACCESS,
  progressSeconds: 0,
})
const episode = (number: number): Episode => ({ ...item(`e${number}`), number })
const special = (id: string, afterEpisodeId: string | null): WorkSpecial => ({
  ...item(id),
  afterEpisodeId,
  specialKind: 'BEHIND',
  specialOrdinal: 0,
})
const video = (id: string, kind: PublicWorkVideo['kind']): PublicWorkVideo => ({
  id,
  kind,
  workId: 'w',
  title: id,
  description: '',
  episodeId: null,
  durationSeconds: 60,
  thumbnailUrl: null,
  sourceKind: 'LOCAL',
  streamUrl: '',
})
const specialVideo = (id: string): PublicWorkSpecial => ({
  ...video(id, 'CLIP'),
  kind: 'SPECIAL',
  specialKind: 'BEHIND',
})
const ids = (items: readonly { id: string }[]) => items.map(({ id }) => id).join(' ')

test('lists each special after its episode, or last if its episode is not listed', () => {
  const detail = {
    episodes: [2, -1, 0, 1].map(episode),
    specials: [special('last', 'gone'), special('first', 'e0'), special('second', 'e1')],
  }
  const sections = workSections(detail, { videos: [], specials: [specialVideo('second'), specialVideo('x')] })
  const list = (choice: EpisodeListFilter, sort: 'asc' | 'desc') =>
    ids(filterEpisodeList(sections, choice, sort))

  expect(list('all', 'desc')).toBe('first e1 second e2 last')
  expect(list('main', 'desc')).toBe('e1 e2')
  expect(list('special', 'desc')).toBe('last second first')
  expect(ids(sections.videoSpecials)).toBe('x')
  expect(sections).toMatchObject({ specialCount: 4, allCount: 7, trailer: { kind: 'episode' } })
})

const CLIP = video('clip', 'CLIP')
const TRAILER = video('trailer', 'TRAILER')
test.each<[string, number[], PublicWorkVideo[] | null, WorkTab | null, string, WorkTab]>([
  ['with episodes', [1], [], null, 'episodes shorts community', 'episodes'],
  ['with a trailer only', [], [TRAILER], null, 'episodes shorts community', 'episodes'],
  ['with shorts only', [], [CLIP], null, 'shorts community', 'shorts'],
  ['whose episodes were removed', [], [CLIP], 'episodes', 'shorts community', 'shorts'],
  ['whose videos are still loading', [], null, null, 'shorts community', 'shorts'],
  ['with nothing but a poster', [], [], null, 'community', 'community'],
])('chooses which tab opens on the page of a work %s', (_, numbers, videos, requested, tabs, active) => {
  const sections = workSections({ episodes: numbers.map(episode) }, { videos, specials: [] })
  const visible = workTabs(sections, false)
  expect(visible.join(' ')).toBe(tabs)
  expect(activeWorkTab(sections, visible, requested)).toBe(active)
})

test('the episode list shows the posts of a work that has no episodes', () => {
  const counts = { all: 0, main: 0, special: 0, post: 2 }
  expect(effectiveEpisodeFilter('all', counts)).toBe('post')
  expect(offeredEpisodeFilters(counts)).toEqual(['post'])
  expect(offeredEpisodeFilters({ ...counts, post: 0 })).toEqual(['all'])
})

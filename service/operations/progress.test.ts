import { randomUUID } from 'node:crypto'
import type { ProgressSyncInput } from '@/contract/viewing'
import { series } from '../content/catalog'
import { sampleId } from '../content/sampleId'
import type { SampleEpisode } from '../content/types'
import { HttpError } from '../http/httpError'
import { findEpisode } from '../records/episodes'
import { mediaVersionOf } from '../records/progress'
import { createWorld } from '../world/createWorld'
import { libraryHandlers } from './library'
import { progressHandlers } from './progress'

function releasedEpisode(isWanted: (episode: SampleEpisode) => boolean, of = series) {
  const released = of.flatMap(one => one.episodes).filter(({ releasedOn }) => (releasedOn ?? 1) < 0)
  const found = released.find(isWanted)
  if (!found) throw new Error('The catalog lacks such an episode.')
  return found
}
const isFree = ({ number, price, adult }: SampleEpisode) => number > 0 && price === 0 && !adult
const free = releasedEpisode(isFree)
const priced = releasedEpisode(({ price }) => price > 0)
const [writeId, otherId] = [randomUUID(), randomUUID()]

/**
 * A viewer who has watched 10 seconds of the free episode. This position was saved with `writeId` and has
 * revision 1.
 */
function viewerAt10() {
  const world = createWorld()
  const account = world.getOrCreateAccount({
    id: 'mina',
    email: 'mina@vorda.example',
    name: 'Mina',
    emailVerified: true,
    createdAt: new Date(),
  })
  const reader = { world, account, locale: 'en' as const }
  const sync = (change: Partial<ProgressSyncInput>, episode: Pick<SampleEpisode, 'id' | 'video'> = free) =>
    progressHandlers.syncProgress?.({
      ...reader,
      params: { id: episode.id },
      query: {},
      body: {
        seconds: 20.5,
        baseRevision: 1,
        writeId: otherId,
        mediaVersionId: mediaVersionOf(episode),
        expectedUserId: 'mina',
        kind: 'live',
        ...change,
      },
    })
  void sync({ seconds: 10, baseRevision: 0, writeId })
  const query = { section: 'continue', offset: 0, limit: 20 } as const
  const toContinue = () => libraryHandlers.libraryPage?.({ ...reader, params: {}, query, body: undefined })
  const watch = (id: string, seconds: number) =>
    sync({ seconds, baseRevision: 0 }, findEpisode(world, id).episode)
  return { sync, watch, toContinue }
}

test.each([
  ['succeeds if it is based on the latest revision', {}, { status: 'saved', seconds: 20, revision: 2 }],
  [
    'returns the saved position if it is repeated',
    { writeId, seconds: 10, baseRevision: 0 },
    { status: 'saved', seconds: 10, revision: 1 },
  ],
  [
    'reports a conflict if another device has saved a newer one',
    { baseRevision: 0 },
    { status: 'conflict', seconds: 10, revision: 1 },
  ],
  [
    'reports that the video has been replaced',
    { mediaVersionId: otherId },
    { status: 'media_changed', seconds: 10, revision: 1 },
  ],
])('saving a watch position %s', (_, change, answer) => {
  expect(viewerAt10().sync(change)).toMatchObject(answer)
})

test('ignores a watch position in an episode that the viewer may not watch', () => {
  expect(viewerAt10().sync({ baseRevision: 0 }, priced)).toMatchObject({
    status: 'ignored',
    seconds: 0,
    revision: 0,
  })
})

test('refuses a watch position that was sent for another account', () => {
  expect(() => viewerAt10().sync({ expectedUserId: 'jun' })).toThrow(HttpError)
})

test('the list of started series begins with the episode that was watched last', () => {
  const { sync, toContinue } = viewerAt10()
  const other = releasedEpisode(
    isFree,
    series.filter(({ episodes }) => !episodes.includes(free)),
  )
  void sync({ baseRevision: 0 }, other)
  expect(toContinue()).toMatchObject({ items: [{ episodeId: other.id }, { episodeId: free.id }] })
  void sync({})
  expect(toContinue()).toMatchObject({ items: [{ episodeId: free.id }, { episodeId: other.id }] })
})

const END = 60
test.each([
  [
    'the next episode after a finished one, even if it costs coins',
    'second-pour',
    { 'episode 3': END },
    [4, 0],
  ],
  [
    'the next episode at the position where the viewer stopped',
    'second-pour',
    { 'episode 2': 9, 'episode 1': END },
    [2, 9],
  ],
  [
    'the episode, even if the trailer was watched later',
    'second-pour',
    { 'episode 1': 9, 'episode 0': 5 },
    [1, 9],
  ],
  ['a special that is not finished', 'second-pour', { 'episode 2': END, 'special 2': 5 }, [null, 5]],
  [
    'the next episode after a finished special',
    'second-pour',
    { 'episode 2': END, 'special 2': END },
    [3, 0],
  ],
  ['nothing of a series whose episodes are all finished', 'light-delay', { 'episode 1': END }, null],
])('the list of started series offers %s', (_, slug, watched, left) => {
  const { watch, toContinue } = viewerAt10()
  for (const [item, seconds] of Object.entries(watched)) {
    const [kind = '', number = ''] = item.split(' ')
    void watch(sampleId(kind, slug, number), seconds)
  }
  const items = left ? [{ episodeNumber: left[0], seconds: left[1] }] : []
  expect(toContinue()).toMatchObject({ items: [...items, { episodeId: free.id }] })
})

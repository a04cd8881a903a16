import type { Access, Episode, PublicWorkSpecial, PublicWorkVideo, WorkSpecial } from '@/contract/works'
import { watchListTag } from './watchListTag'
import { watchListEntries } from './watchListEntries'

const item = (id: string) => ({
  id,
  title: id,
  description: '',
  durationSeconds: 60,
  thumbnailUrl: '',
  releaseAt: null,
  access: { state: 'FREE' as const, reason: null, purchaseAllowed: false },
  progressSeconds: 0,
})
const episode = (number: number): Episode => ({ ...item(`${number}`), number })
const special = (id: string, afterEpisodeId: string | null, specialOrdinal: number): WorkSpecial => ({
  ...item(id),
  specialKind: 'BEHIND',
  afterEpisodeId,
  specialOrdinal,
})
const video = (id: string) => ({
  ...item(id),
  workId: 'w',
  episodeId: null,
  sourceKind: 'MUX' as const,
  streamUrl: '',
})
const extra = (id: string): PublicWorkSpecial => ({ ...video(id), kind: 'SPECIAL', specialKind: 'BEHIND' })

const detail = {
  episodes: [2, 1, 3].map(episode),
  specials: [special('b', '2', 1), special('a', '2', 0), special('lost', 'gone', 0)],
}
const videos: PublicWorkVideo[] = [
  { ...video('clip'), kind: 'CLIP' },
  { ...video('trailer'), kind: 'TRAILER' },
  { ...video('second trailer'), kind: 'TRAILER' },
]
const extras = ['extra', 'a', 'extra'].map(extra)

test.each([
  [false, ['trailer', '1', '2', 'a', 'b', '3', '# lost', '# extra']],
  [true, ['3', '2', 'a', 'b', '1', 'trailer', '# lost', '# extra']],
])('with latestFirst=%s, the list has the order %j', (latestFirst, expected) => {
  const entries = watchListEntries(detail, latestFirst, videos, extras)
  expect(entries.map(entry => (entry.section ? `# ${entry.item.id}` : entry.item.id))).toEqual(expected)
})

test('lists no other trailer when an episode is the trailer', () => {
  const entries = watchListEntries({ episodes: [episode(1), episode(0), episode(-1)] }, false, videos)
  expect(entries.map(entry => entry.item.id)).toEqual(['-1', '0', '1'])
})

test.each<[Partial<Access>, string]>([
  [{ state: 'LOCKED', priceCoins: 30 }, '30 coins'],
  [{ state: 'ENTITLED', priceCoins: 30 }, 'Age verification'],
  [{ state: 'LOCKED' }, 'Age verification'],
])('an adults-only episode with the access %o has the tag "%s"', (access, label) => {
  const adult = { state: 'LOCKED', reason: 'ADULT_VERIFICATION_REQUIRED', purchaseAllowed: true } as const
  expect(watchListTag({ ...adult, ...access }, 'en').label).toBe(label)
})

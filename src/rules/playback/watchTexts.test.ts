import type { Access, Episode, PublicWorkVideo, WorkSpecial } from '@/contract/works'
import { watchInfoTexts } from './watchInfoTexts'
import { watchListTexts } from './watchListTexts'

const FREE: Access = { state: 'FREE', reason: null, purchaseAllowed: false }
const shared = {
  id: 'e',
  description: 'Rain.',
  durationSeconds: 36,
  thumbnailUrl: '',
  releaseAt: null,
  access: FREE,
  progressSeconds: 0,
}
const episode = (number: number, title: string, publishedAt?: string): Episode => ({
  ...shared,
  number,
  title,
  publishedAt,
})
const special = (title: string): WorkSpecial => ({
  ...shared,
  title,
  specialKind: 'SIDE_STORY',
  afterEpisodeId: 'e2',
  specialOrdinal: 0,
})
const NOW = Date.parse('2026-12-23T12:00:00Z')

test.each([
  ['shows no kind for an episode', { episodes: [episode(3, 'Rain')], specials: [] }, 'Rain', null],
  [
    'shows the kind of a trailer',
    { episodes: [episode(0, 'First look')], specials: [] },
    'First look',
    'Trailer',
  ],
  [
    'shows no kind for a trailer whose title already says it',
    { episodes: [episode(0, 'Trailer')], specials: [] },
    'Trailer',
    null,
  ],
  ['shows the kind of a special', { episodes: [], specials: [special('At sea')] }, 'At sea', 'Side story'],
  [
    'shows no kind for a special whose title already says it',
    { episodes: [], specials: [special('Side  story')] },
    'Side  story',
    null,
  ],
])('the panel below the player %s', (_, detail, title, kind) => {
  const texts = watchInfoTexts({ episodeId: 'e', workSlug: 'w', title }, detail, null, 'en', NOW)
  expect(texts).toMatchObject({ kind, description: 'Rain.' })
})

test.each([
  ['2026-12-01T00:00:00Z', 'Published 12/1'],
  ['2027-01-01T00:00:00Z', null],
  ['soon', null],
])('an episode with the publishing date %s shows: %s', (publishedAt, published) => {
  const detail = { episodes: [episode(1, 'Rain', publishedAt)], specials: [] }
  const texts = watchInfoTexts({ episodeId: 'e', workSlug: 'w', title: 'Rain' }, detail, null, 'en', NOW)
  expect(texts.published).toBe(published)
})

test('a row of the episode list does not repeat its kind, and its text for screen readers contains the price', () => {
  const row = { after: null, section: false }
  const trailer = { id: 't', kind: 'TRAILER', title: 'First look' } as PublicWorkVideo
  expect(watchListTexts({ ...row, item: episode(4, ' ') }, 0, 'en')).toMatchObject({
    title: 'Episode 4',
    label: null,
    spoken: 'Episode 4 · Free',
  })
  const access: Access = { state: 'LOCKED', reason: null, purchaseAllowed: true, priceCoins: 3 }
  expect(watchListTexts({ ...row, item: { ...episode(4, 'Rain'), access } }, 2, 'en')).toMatchObject({
    label: 'Episode 4',
    spoken: 'Episode 4 · Rain · Posts 2 · 3 coins',
  })
  expect(
    watchListTexts({ ...row, item: special('At sea'), after: episode(2, 'Salt') }, 0, 'en'),
  ).toMatchObject({
    label: null,
    place: { kind: 'Side story', after: 'After Episode 2' },
    spoken: 'Side story · At sea · Free · After Episode 2',
  })
  expect(watchListTexts({ ...row, item: trailer, video: true }, 0, 'en').spoken).toBe(
    'Trailer · First look · Free',
  )
})

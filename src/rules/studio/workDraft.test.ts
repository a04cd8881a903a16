import { contentPayloadInput } from '@/contract/workDrafts'
import { validateDraft } from './validateDraft'
import {
  draftIssues,
  draftSaveRequest,
  initialMetadata,
  removeEpisode,
  hasSameContent,
  type WorkDraft,
} from './workDraft'

const uuid = (n: number) => `00000000-0000-4000-8000-${String(n).padStart(12, '0')}`

const metadata = {
  ...initialMetadata('ko', new Date(2026, 8, 20)),
  title: 'Night Bus',
  slug: 'night-bus',
  synopsis: 'A bus.',
}
const draft: WorkDraft = contentPayloadInput.parse({
  metadata,
  episodes: [
    { id: uuid(1), number: 1, title: 'One' },
    { id: uuid(2), number: 2, title: 'Two' },
  ],
  videos: [
    { kind: 'SPECIAL', specialKind: 'BEHIND', title: 'Set', afterEpisodeId: uuid(1) },
    { kind: 'CLIP', title: 'Clip', episodeId: uuid(2) },
  ],
})
const withEpisode = (changes: object) => ({ ...draft, episodes: [{ ...draft.episodes[0]!, ...changes }] })
const withMetadata = (changes: object) => ({ ...draft, metadata: { ...metadata, ...changes } })
const trailer = { ...draft.videos[0]!, kind: 'TRAILER' as const }

test.each<[string, WorkDraft, RegExp]>([
  ['accepts a complete draft', draft, /^sound$/],
  ['refuses a draft without a synopsis', withMetadata({ synopsis: ' ' }), /Complete the title/],
  ['refuses a slug of one letter', withMetadata({ slug: 'a' }), /slug/],
  ['refuses a slug with a double hyphen', withMetadata({ slug: 'a--b' }), /slug/],
  ['refuses a slug that ends with a space', withMetadata({ slug: 'ab ' }), /slug/],
  ['refuses the year 1887', withMetadata({ year: 1887 }), /year/],
  ['refuses the year 2000.5', withMetadata({ year: 2000.5 }), /year/],
  ['refuses a negative episode number', withEpisode({ number: -1 }), /needs a number/],
  [
    'refuses a repeated episode number',
    { ...draft, episodes: [draft.episodes[0]!, draft.episodes[0]!] },
    /unique/,
  ],
  ['refuses a second trailer', { ...draft, videos: [trailer, trailer] }, /Only one main trailer/],
  [
    'refuses a video without a title',
    { ...draft, videos: [{ ...trailer, title: '' }] },
    /short needs a title/,
  ],
  ['accepts a release with a UTC offset', withEpisode({ releaseAt: '2026-09-20T12:00:00+09:00' }), /^sound$/],
  ['refuses a release without a time zone', withEpisode({ releaseAt: '2026-09-20T12:00:00' }), /timezone/],
])('%s', (_, checked, problem) => {
  expect(validateDraft(checked) ?? 'sound').toMatch(problem)
})

test('`draftIssues` also finds problems that `validateDraft` does not check, such as a slug that is too long', () => {
  expect(draftIssues(draft)).toEqual([])
  const [issue] = draftIssues(withMetadata({ slug: 'a'.repeat(121) }), 'ko')
  expect(issue).toMatchObject({ key: 'metadata.slug', label: '주소', message: '값이 너무 길거나 커요.' })
})

test('genres are trimmed and blank ones dropped when a draft is saved', () => {
  const typed = withMetadata({ genres: [' Noir ', '  '] })
  expect(draftIssues(typed)).toEqual([])
  expect(draftSaveRequest({ version: 7 }, typed)).toMatchObject({
    expectedVersion: 7,
    metadata: { genres: ['Noir'] },
  })
  expect(typed.metadata.genres).toEqual([' Noir ', '  '])
})

test('removing an episode also removes the links to it', () => {
  const { episodes, videos } = removeEpisode(draft, 0)
  expect(episodes.map(episode => episode.title)).toEqual(['Two'])
  expect(videos).toEqual([{ ...draft.videos[0], afterEpisodeId: null }, draft.videos[1]])
})

test('a draft counts as unchanged after saving, although the service adds ids and defaults', () => {
  const episode = { number: 1, title: ' One ', description: '', videoAssetId: null, thumbnailAssetId: null }
  const sent = { metadata, episodes: [{ ...episode, free: true, releaseAt: null }], videos: [] }
  const saved = contentPayloadInput.parse(sent)
  saved.episodes = saved.episodes.map(one => ({ ...one, id: '00000000-0000-4000-8000-000000000001' }))
  expect(hasSameContent(saved, sent)).toBe(true)
  expect(hasSameContent(saved, { ...sent, episodes: [] })).toBe(false)
})

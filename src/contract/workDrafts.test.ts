import type { z } from 'zod'
import {
  contentPayloadInput,
  contentReviewInput,
  effectivePreviewWindow,
  imageTakedownInput,
  metadataGaps,
  previewRangeIssueCode,
  slugifyTitle,
  workDistributionInput,
  workMetadataInput,
} from './workDrafts'

const id = (digit: number) => `${digit}`.repeat(8) + '-1111-1111-1111-111111111111'

/** Lists each problem as "path: message", with Zod's issue code in place of Zod's own messages. */
const problems = (schema: z.ZodType, value: unknown) =>
  (schema.safeParse(value).error?.issues ?? []).map(
    ({ path, code, message }) => `${path.join('.')}: ${code === 'custom' ? message : code}`,
  )

test.each([
  [null, null, null],
  [10, 30, null],
  [10, 29, 'TOO_SHORT'],
  [0, 31, 'TOO_LONG'],
  [5, null, 'ONE_SIDED'],
  [30, 30, 'END_NOT_AFTER_START'],
  [-5, 20, 'NEGATIVE_START'],
  [1.5, 25, 'WHOLE_SECONDS'],
])('a preview from second %s to second %s has the problem: %s (null: none)', (start, end, code) => {
  expect(previewRangeIssueCode(start, end)).toBe(code)
})

test.each([
  [25, 10, 35, { start: 10, end: 25 }],
  [100, 10, 12, { start: 0, end: 20 }],
  [12, null, null, { start: 0, end: 12 }],
  [null, 30, 55, { start: 0, end: 20 }],
])('in a video of %s seconds, a preview set from %s to %s plays %j', (duration, start, end, played) => {
  expect(effectivePreviewWindow(duration, start, end, 20)).toEqual(played)
})

test.each([
  ['Café Noir', 'cafe-noir'],
  ['  ２０２４: Ｔｈｅ End! ', '2024-the-end'],
  ['A', ''],
  ['Straße', ''],
  ['비밀의 밤', ''],
  [`${'a'.repeat(119)} b`, 'a'.repeat(119)],
])('the slug for "%s" is "%s"', (title, slug) => {
  expect(slugifyTitle(title)).toBe(slug)
})

const metadata = {
  title: 'Night Train',
  slug: 'night-train',
  synopsis: '',
  year: 2026,
  rating: '',
  aiDisclosure: '',
}

test.each([
  [{}, []],
  [{ title: 'a\tb' }, []],
  [{ title: 'a\u0007b' }, ['title: Invalid input']],
  [{ title: '   ' }, ['title: too_small']],
  [{ slug: 'my--show' }, ['slug: invalid_format']],
  [{ previewStartSeconds: 5 }, ['previewEndSeconds: Set both the start and the end, or clear both.']],
  [{ previewEndSeconds: 25 }, ['previewStartSeconds: Set both the start and the end, or clear both.']],
  [
    { previewStartSeconds: 0, previewEndSeconds: 31 },
    ['previewStartSeconds: The preview can be at most 30 seconds long.'],
  ],
  [{ subtitleLanguages: ['fr', 'fr'] }, ['subtitleLanguages: Each language once.']],
  [{ subtitleLanguagesOff: { one: ['fr'] } }, ['subtitleLanguagesOff.one: invalid_key']],
  [{ translations: { fr: {} } }, ['translations: unrecognized_keys']],
])('metadata with %j has the problems %j', (change, expected) => {
  expect(problems(workMetadataInput, { ...metadata, ...change })).toEqual(expected)
})

test('metadata is trimmed and gets a lower-case slug and the default values', () => {
  expect(workMetadataInput.parse({ ...metadata, title: ' Night Train ', slug: ' Night-Train ' })).toEqual({
    ...metadata,
    kind: 'SERIES',
    genres: [],
    heroAssetId: null,
    posterAssetId: null,
  })
})

const onlySpecials = 'Only a special is paid, priced or placed after an episode.'
const oneLink = 'A short links to one episode or one special.'

test.each([
  [{ kind: 'SPECIAL', specialKind: 'BEHIND', free: false, priceCoins: 70, afterEpisodeId: id(1) }, []],
  [{ kind: 'SPECIAL' }, ['videos.0.specialKind: Choose the kind of special.']],
  [{ kind: 'CLIP', specialKind: 'BEHIND' }, ['videos.0.specialKind: Only a special has a special kind.']],
  [{ kind: 'CLIP', specialId: id(1) }, []],
  [{ kind: 'CLIP', specialId: id(1), episodeId: id(2) }, [`videos.0.episodeId: ${oneLink}`]],
  [{ kind: 'TRAILER', specialId: id(1) }, [`videos.0.episodeId: ${oneLink}`]],
  [{ kind: 'TRAILER', free: true }, [`videos.0.kind: ${onlySpecials}`]],
  [{ kind: 'CLIP', priceCoins: null, afterEpisodeId: null }, []],
  [
    { kind: 'SPECIAL', specialKind: 'BEHIND', priceCoins: 75 },
    ['videos.0.priceCoins: EPISODE_PRICE_INVALID'],
  ],
  [{ kind: 'CLIP', sourceUrl: 'HTTPS://example.com/a' }, []],
  [{ kind: 'CLIP', sourceUrl: 'http://example.com/a' }, ['videos.0.sourceUrl: Use an https address.']],
])('a draft with the video %j has the problems %j', (video, expected) => {
  const draft = { metadata, episodes: [], videos: [{ title: 'Video', ...video }] }
  expect(problems(contentPayloadInput, draft)).toEqual(expected)
})

test('a draft refuses repeated episode numbers and more than one trailer', () => {
  const episodes = [3, 1, 3, 3].map(number => ({ number, title: 'Episode' }))
  const videos = [1, 2, 3].map(() => ({ kind: 'TRAILER', title: 'Trailer' }))
  expect(problems(contentPayloadInput, { metadata, episodes, videos })).toEqual([
    'episodes.2.number: Episode numbers must be unique.',
    'episodes.3.number: Episode numbers must be unique.',
    'videos: Only one main trailer is allowed.',
  ])
})

test('a draft can be submitted for review only with a synopsis and an age rating', () => {
  const paths = (synopsis: string, rating?: string) => metadataGaps({ synopsis, rating }).map(gap => gap.path)
  expect(paths('  ', 'Not Rated')).toEqual([
    ['metadata', 'synopsis'],
    ['metadata', 'rating'],
  ])
  expect(paths('A night on a train.', 'All')).toEqual([])
  expect(paths('A night on a train.')).toEqual([])
})

const verdict = { version: 1, digest: 'a'.repeat(64), note: ' ' }
const takedown = { note: 'Logo' }

test.each([
  [contentReviewInput, { ...verdict, verdict: 'APPROVED' }, []],
  [
    contentReviewInput,
    { ...verdict, verdict: 'CHANGES_REQUESTED' },
    ['note: A change request needs a note.'],
  ],
  [
    contentReviewInput,
    { ...verdict, verdict: 'APPROVED', distribution: { excludedCountries: ['KR'], reason: null } },
    ['distribution.reason: Excluding a country needs a reason.'],
  ],
  [workDistributionInput, { excludedCountries: [], reason: null, note: '' }, []],
  [imageTakedownInput, { ...takedown, place: 'POSTER' }, []],
  [imageTakedownInput, { ...takedown, place: 'THUMBNAIL', videoId: id(1) }, []],
  [imageTakedownInput, { ...takedown, place: 'THUMBNAIL' }, ['episodeId: A thumbnail names its episode.']],
  [
    imageTakedownInput,
    { ...takedown, place: 'POSTER', episodeId: id(1) },
    ['episodeId: A thumbnail names its episode.'],
  ],
  [
    imageTakedownInput,
    { ...takedown, place: 'THUMBNAIL', episodeId: id(1), videoId: id(2) },
    ['episodeId: A thumbnail names its episode.'],
  ],
])(
  'a review, takedown or country exclusion that lacks its reason or episode is refused (case %#)',
  (schema, input, expected) => {
    expect(problems(schema, input)).toEqual(expected)
  },
)

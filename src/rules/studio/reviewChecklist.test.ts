import type { CheckedDraft, ChecklistItem } from './checklistItem'
import type { MediaAsset } from './mediaGaps'
import { nextStep } from './nextStep'
import { reviewChecklist } from './reviewChecklist'

const asset = (id: string, status: MediaAsset['status'], durationSeconds = 60): MediaAsset => ({
  id,
  status,
  durationSeconds,
  width: 1080,
  height: 1920,
})
const assets = [
  asset('ready', 'READY'),
  asset('failed', 'FAILED'),
  asset('converting', 'PROCESSING'),
  asset('unmeasured', 'READY', 0),
]

const episode = (number: number, videoAssetId: string | null, more: object = {}) => ({
  number,
  title: 'Arrival',
  videoAssetId,
  thumbnailAssetId: null,
  ...more,
})
const metadata = {
  title: 'Night Bus',
  synopsis: 'A bus.',
  rating: '12+',
  heroAssetId: null,
  posterAssetId: null,
}
const draftOf = (...episodes: CheckedDraft['episodes']): CheckedDraft => ({ metadata, episodes, videos: [] })

const find = (items: readonly ChecklistItem[], id: ChecklistItem['id']) => items.find(item => item.id === id)

test.each<[string, CheckedDraft, Partial<ChecklistItem>]>([
  [
    'an episode with a playable video is done',
    draftOf(episode(0, 'ready')),
    { state: 'done', label: 'Trailer video', detail: 'Ready to play', target: 'episodes.0.videoAssetId' },
  ],
  [
    'an episode whose video is converting is done, because the review request can wait for it',
    draftOf(episode(1, 'ready'), episode(2, 'unmeasured')),
    {
      state: 'done',
      processing: true,
      label: 'A video for every episode',
      detail: 'Episode 2 is converting — the review request goes out by itself when it finishes',
    },
  ],
  [
    'an episode is busy while both its video and its thumbnail are converting',
    draftOf(episode(1, 'converting', { thumbnailAssetId: 'converting' })),
    { state: 'busy', detail: 'Episode 1 is converting for playback' },
  ],
  [
    'an earlier missing video is reported before a later failed one',
    draftOf(episode(1, null), episode(2, 'ready'), episode(3, 'failed')),
    { state: 'missing', target: 'episodes.0.videoAssetId', detail: 'Episode 1 has no video' },
  ],
  [
    'a missing video is reported before an earlier converting thumbnail',
    draftOf(episode(1, 'ready', { thumbnailAssetId: 'converting' }), episode(2, 'ready'), episode(3, null)),
    { state: 'missing', target: 'episodes.2.videoAssetId' },
  ],
  ['a hidden episode needs no video', draftOf(episode(1, null, { hidden: true })), { state: 'done' }],
  [
    'a hidden episode with a broken thumbnail has failed',
    draftOf(episode(1, null, { hidden: true, thumbnailAssetId: 'failed' })),
    { state: 'failed', detail: 'Episode 1 cannot be used — upload another file' },
  ],
  [
    'without episodes, the video of the first episode is missing',
    draftOf(),
    { state: 'missing', label: 'Episode 1 video', target: 'episodes' },
  ],
])('checklist item for episode videos: %s', (_, draft, expected) => {
  expect(find(reviewChecklist(draft, assets), 'episode-video')).toMatchObject(expected)
})

test('until the uploaded files have loaded, the checklist reports a missing video, but not a failed one', () => {
  const state = (video: string | null) =>
    find(reviewChecklist(draftOf(episode(1, video))), 'episode-video')?.state
  expect(state('failed')).toBe('done')
  expect(state(null)).toBe('missing')
})

test.each([
  ['', 'failed', { state: 'missing', target: 'videos.0.title' }],
  ['Set', 'failed', { state: 'failed', target: 'videos.0.videoAssetId' }],
  ['Set', 'converting', { state: 'done', processing: true, target: 'videos' }],
  ['Set', 'ready', { state: 'done', detail: 'Title and video ready' }],
])(
  'the checklist item for a short with the title %j and a %s video is %j',
  (title, videoAssetId, expected) => {
    const video = { kind: 'CLIP' as const, title, videoAssetId, thumbnailAssetId: null }
    const items = reviewChecklist({ metadata, episodes: [], videos: [video] }, assets)
    expect(find(items, 'added-videos')).toMatchObject(expected)
    expect(find(items, 'episode-video')).toMatchObject({ required: false, detail: 'Shorts only' })
  },
)

test('reports the artwork once, even if both covers have a problem', () => {
  const covers = { ...metadata, heroAssetId: 'converting', posterAssetId: 'failed' }
  const items = reviewChecklist({ ...draftOf(), metadata: covers }, assets)
  expect(items.filter(item => item.id === 'artwork')).toMatchObject([{ state: 'busy', detail: 'Converting' }])
})

test('suggests waiting for a video conversion only when the creator has nothing else to do', () => {
  const open = { ...metadata, rating: 'not RATED', heroAssetId: 'converting' }
  const items = reviewChecklist({ ...draftOf(episode(1, 'ready')), metadata: open }, assets)
  expect(nextStep(items, true)).toMatchObject({ kind: 'item', item: { id: 'rating' }, position: 5, total: 6 })

  const rated = { ...open, rating: '12+' }
  const waiting = reviewChecklist({ ...draftOf(episode(1, 'ready')), metadata: rated }, assets)
  expect(nextStep(waiting, true)).toMatchObject({ item: { id: 'artwork' }, position: 6 })

  const done = reviewChecklist(draftOf(episode(1, 'converting')), assets)
  expect(nextStep(done, true)).toEqual({ kind: 'save' })
  expect(nextStep(done, false)).toEqual({ kind: 'submit', processing: true })
})

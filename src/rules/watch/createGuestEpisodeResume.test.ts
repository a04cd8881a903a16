import type { Playback } from '@/contract/works'
import { createGuestEpisodeResume } from './createGuestEpisodeResume'

const EPISODE: Playback = {
  episodeId: 'e1',
  workSlug: 'ferry',
  title: 'Engine Room',
  source: { kind: 'LOCAL', url: '/media/a.mp4', expiresAt: null },
  mediaVersionId: 'v1',
  youtubeUrl: null,
  access: { state: 'FREE', reason: null, purchaseAllowed: false },
  durationSeconds: 100,
  progressSeconds: 7,
  nextEpisodeId: null,
}

test.each([
  ['where they stopped', 60, {}, 60],
  ['at the position from the service after they have reached the end', 99.9, {}, 7],
  ['at the position from the service when the video file has changed', 60, { mediaVersionId: 'v2' }, 7],
  ['at the start when the episode has become shorter', 60, { durationSeconds: 60 }, 0],
])('a guest resumes %s', (_, seconds, change, second) => {
  const resume = createGuestEpisodeResume()
  const { remember } = resume.authorize(EPISODE)
  remember(seconds)
  resume.suspend()
  remember(30) // ignored, because it comes from the suspended player
  expect(resume.authorize({ ...EPISODE, ...change }).playback.progressSeconds).toBe(second)
})

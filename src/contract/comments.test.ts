import { anchor } from './comments'

test.each([
  ['episode', null, true],
  [null, 'video', true],
  [null, null, false],
  ['episode', 'video', false],
])(
  'a comment that refers to the episode "%s" and the video "%s" is accepted: %s',
  (episodeId, videoId, accepted) => {
    const scene = { episodeId, videoId, mediaVersionId: 'media', offsetSeconds: 90_000 }
    expect(anchor.safeParse(scene).success).toBe(accepted)
  },
)

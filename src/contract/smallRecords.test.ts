/*
 * Checks the rules of `anchor` and `member` that go beyond the types of their fields.
 */
import { anchor, member } from './smallRecords'

test.each([
  ['episode', null, true],
  [null, 'video', true],
  [null, null, false],
  ['episode', 'video', false],
])('a scene of the episode %s and the video %s', (episodeId, videoId, accepted) => {
  // The offset is 25 hours, so a low upper limit on it would fail here.
  const scene = { episodeId, videoId, mediaVersionId: 'media', offsetSeconds: 90_000 }
  expect(anchor.safeParse(scene).success).toBe(accepted)
})

test('the address of a new member may be pasted with spaces around it', () => {
  expect(member.parse({ email: ' ana@example.com ', role: 'EDITOR' })).toEqual({
    email: 'ana@example.com',
    role: 'EDITOR',
  })
  // Trimming doesn't excuse a malformed address.
  expect(member.safeParse({ email: 'ana', role: 'EDITOR' }).success).toBe(false)
})

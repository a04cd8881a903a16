/*
 * Checks the part size chosen for a video, the file name rules when an upload starts, and the part
 * list that completes it.
 */
import { toApiIssues } from './envelope'
import { completeUploadInput, initializeUploadInput, videoPartBytes } from './uploads'

// The limit itself still gets small parts, because `videoPartBytes` compares with a strict
// "greater than".
test('only files above 2 GiB are uploaded in large parts', () => {
  expect([1, 2_147_483_648, 2_147_483_649].map(videoPartBytes)).toEqual([8_388_608, 8_388_608, 33_554_432])
})

/**
 * Reported when the name is well formed but its extension does not fit the MIME type.
 */
const MISMATCH = 'UPLOAD_FILENAME_INVALID'
const FORMAT = 'This format is not accepted.'

test.each([
  ['1화 – final.MP4', 'video/mp4', []],
  ['Trailer.MOV', 'video/quicktime', []],
  ['trailer.mov', 'video/mp4', [MISMATCH]],
  ['trailer.mp4', 'video/quicktime', [MISMATCH]],
  ['../trailer.mp4', 'video/mp4', [FORMAT]],
  ['folder\\trailer.mp4', 'video/mp4', [FORMAT]],
  ['trai\nler.mp4', 'video/mp4', [FORMAT]],
  ['trailer.mp4.exe', 'video/mp4', [FORMAT]],
  ['.mp4', 'video/mp4', [FORMAT]],
])('an upload of the file %j as %s has the problems %j', (displayName, mime, messages) => {
  const { error } = initializeUploadInput.safeParse({
    idempotencyKey: '6f1c2a34-5b6d-4e7f-8a9b-0c1d2e3f4a5b',
    displayName,
    mime,
    size: 10_737_418_240,
  })
  // The arrays must have equal length, so an additional problem fails the test, while other
  // properties of an issue are ignored.
  expect(toApiIssues(error ?? { issues: [] })).toMatchObject(
    messages.map(message => ({ path: ['displayName'], message })),
  )
})

// The ETags differ in each part, so only the repeated number 3 can cause the refusal.
test('completing an upload refuses a repeated part number', () => {
  const parts = (...numbers: number[]) => ({
    parts: numbers.map((partNumber, index) => ({ partNumber, etag: `tag${index}` })),
  })
  expect(completeUploadInput.safeParse(parts(1, 2, 3)).success).toBe(true)
  expect(completeUploadInput.safeParse(parts(1, 3, 3)).success).toBe(false)
})

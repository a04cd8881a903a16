/*
 * Pins the edges of the upload schemas. Sizes are tried at the exact limit and one byte above,
 * part lists with a gap, in reverse and empty, and source URLs with one forbidden component at a
 * time.
 */
import {
  StudioLargeOutputBeginInputSchema,
  StudioLargeUploadBeginInputSchema,
  StudioLargeUploadCompleteInputSchema,
  StudioNativeVideoSourceUrlSchema,
} from './largeUploads'

/**
 * The hex letters are upper case, so the cases that pass with it also show that such ids are
 * accepted.
 */
const ID = '6F1C2A34-5B6D-4E7F-8A9B-0C1D2E3F4A5B'

test.each([
  [{ sizeBytes: '500000000' }, []],
  [{ sizeBytes: '500000001' }, ['At most 500000000 bytes.']],
  [{ sizeBytes: '1', sceneId: ID }, ['sceneId requires projectId.']],
  [{ sizeBytes: '1', sceneId: ID, projectId: ID }, []],
])('an upload that starts with %j has the problems %j', (fields, expected) => {
  const { error } = StudioLargeUploadBeginInputSchema.safeParse({
    kind: 'VIDEO',
    mime: 'video/quicktime',
    ...fields,
  })
  expect((error?.issues ?? []).map(issue => issue.message)).toEqual(expected)
})

test('a generated video can have up to 2 GiB, and an upload can be completed only with all parts in order', () => {
  const output = (sizeBytes: string) =>
    StudioLargeOutputBeginInputSchema.safeParse({ leaseToken: 'lease', mime: 'video/mp4', sizeBytes }).success
  // 2 × 1024³ is 2147483648, which passes; one byte more, zero and a leading zero do not.
  expect(['2147483648', '2147483649', '0', '01'].map(output)).toEqual([true, false, false, false])

  const parts = (...numbers: number[]) =>
    StudioLargeUploadCompleteInputSchema.safeParse({
      uploadToken: 'upload-token.0000',
      parts: numbers.map(partNumber => ({ partNumber, etag: '"tag"' })),
    }).success
  // For 1, 2, 4 the third entry should be 3, and for 2, 1 the first should be 1.
  expect([parts(1, 2, 3), parts(1, 2, 4), parts(2, 1), parts()]).toEqual([true, false, false, false])
})

test('a source URL must use https on the default port, without a user name or fragment', () => {
  const accepts = (url: string) =>
    StudioNativeVideoSourceUrlSchema.safeParse({
      assetId: ID,
      contentHash: `sha256:${'a'.repeat(64)}`,
      url,
      expiresAt: '2026-10-05T09:00:00+09:00',
    }).success
  // URL parsing drops port 443 for https, so the second address counts as having no port.
  const accepted = ['https://media.example/a?key=1', 'https://media.example:443/a']
  const refused = [
    'http://media.example/a',
    'https://media.example:8443/a',
    'https://user@media.example/a',
    'https://media.example/a#b',
    'media.example/a',
    `https://media.example/${'a'.repeat(8192)}`,
  ]
  // Comparing filtered lists makes a failure show which URL was misjudged.
  expect([accepted.filter(accepts), refused.filter(accepts)]).toEqual([accepted, []])
})

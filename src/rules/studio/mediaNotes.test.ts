import { mediaFailureNote, uploadLimitSummary, uploadSizeProblem, videoShapeNote } from './mediaNotes'

const limits = {
  maxBytes: 104_857_600,
  maxImageBytes: 26_214_400,
  maxDurationSeconds: 3600,
  maxLongEdge: 3840,
  maxShortEdge: 2160,
  maxFps: 60,
}

test.each([
  [1920, 1080, /^no note$/],
  [1800, 1000, /^no note$/],
  [0, 1080, /^no note$/],
  [null, null, /^no note$/],
  [1440, 1080, /edges may be cut off/],
  [2160, 3840, /vertical/],
  [1080, 1080, /square/],
  [4096, 2160, /larger than 4K/],
  [3000, 3000, /larger than 4K/],
])('the note for a video of %s × %s pixels matches %s', (width, height, note) => {
  expect(videoShapeNote(width, height, limits) ?? 'no note').toMatch(note)
})

test.each([
  ['image/png', 26_214_400, null],
  ['image/png', 26_214_401, 'a.file: pictures can be up to 25 MB, and this file is 26.2 MB.'],
  ['video/quicktime', 120_000_000, 'a.file: videos can be up to 100 MB, and this file is 120.0 MB.'],
])('for a file of type %s with %s bytes, the size warning is %j', (type, size, problem) => {
  expect(uploadSizeProblem({ name: 'a.file', type, size }, limits)).toBe(problem)
})

test('shows large limits in gigabytes', () => {
  expect(uploadLimitSummary({ ...limits, maxBytes: 10_737_418_240 })).toBe(
    'Videos up to 10 GB, pictures up to 25 MB per file',
  )
})

test.each([
  ['IMAGE', 'MEDIA_TOO_LARGE', 'bigger than 25 MB, the limit for pictures'],
  ['VIDEO', 'MEDIA_DURATION_TOO_LONG', 'episodes of 1.5 minutes or less'],
  ['IMAGE', 'MEDIA_DECODE_FAILED', 'is not a picture'],
  ['VIDEO', 'constructor', '(reference constructor)'],
  ['VIDEO', '', 'This file could not be processed. Upload'],
])('the note for a file of type %s that failed with %j contains "%s"', (kind, code, part) => {
  expect(mediaFailureNote(kind, code, { ...limits, maxDurationSeconds: 90 })).toContain(part)
})

import { controlId, rememberEnglishLabel } from '../controlId'
import { isSubmissionReferenceUrl } from './isSubmissionReferenceUrl'
import { mediaStatusLabel } from './mediaLabels'
import { missingParts, uploadProgress, uploadTransferPercent } from './missingParts'
import { subtitleUploadMime } from './subtitleUploadMime'
import { validateReselection, validateUploadOwner } from './validateReselection'
import { videoSizeAllowed, videoUploadMime } from './videoUploadMime'

const receipts = (...numbers: number[]) => numbers.map(partNumber => ({ partNumber }))

test('finds the missing parts of an upload, and calculates its progress in bytes and percent', () => {
  expect(missingParts(250, 100, receipts(3, 1))).toEqual([2])
  expect(uploadProgress(250, 100, receipts(3, 1, 1))).toBe(150)
  expect(uploadTransferPercent(250, 150, 'UPLOADING')).toBe(60)
  expect(uploadTransferPercent(100, 29, null)).toBe(29)
  expect(uploadTransferPercent(250, 0, 'PROCESSING')).toBe(100)
  expect(() => missingParts(0, 100, [])).toThrow('Invalid upload size.')
})

test('accepts only MP4 and MOV videos of up to 10 GB', () => {
  expect([0, 1, 10_737_418_240, 10_737_418_241].map(videoSizeAllowed)).toEqual([false, true, true, false])
  expect(['a.MOV', 'a.mp4', 'a.m4v', 'mp4'].map(videoUploadMime)).toEqual([
    'video/quicktime',
    'video/mp4',
    null,
    null,
  ])
})

test('refuses to continue an upload with another file, account or work', () => {
  const record = { size: 10, checksum: 'a', viewerId: 'v1', workId: 'w1' }
  expect(() => validateReselection(record, { size: 10, checksum: 'a' })).not.toThrow()
  expect(() => validateReselection(record, { size: 10, checksum: 'b' }, 'ko')).toThrow(
    '원본 파일을 고르세요.',
  )
  expect(() => validateUploadOwner(record, 'v1', 'w1')).not.toThrow()
  expect(() => validateUploadOwner(record, 'v2', 'w1')).toThrow(
    'This upload belongs to another account or work.',
  )
  expect(() => validateUploadOwner(record, 'v1', 'w2')).toThrow('another account or work')
})

test('accepts only WebVTT files as subtitles, and detects links in the evidence of rights', () => {
  expect(subtitleUploadMime('Episode 1.VTT')).toBe('text/vtt')
  expect(() => subtitleUploadMime('a.srt')).toThrow('Choose a WebVTT (.vtt) subtitle file.')
  const references = [' www.example.com', 'HTTPS://example.com', 'REC-2026-01', 'awww.txt']
  expect(references.map(isSubmissionReferenceUrl)).toEqual([true, true, false, false])
})

test("the id of a control comes from its English label, and the status of a file is shown in the viewer's language", () => {
  rememberEnglishLabel('채널 이름', 'Channel name')
  expect(controlId('채널 이름')).toBe('channel-name')
  expect(controlId('Poster · 2:3')).toBe('poster-2-3')
  expect(controlId('이름')).toBe('')
  expect(mediaStatusLabel('REJECTED', 'ko')).toBe('거부됨')
  expect(mediaStatusLabel('constructor', 'ko')).toBe('constructor')
})

import type { Submission } from '@/contract/submissions'
import { artworkPreview } from './artworkPreview'
import { isChannelInputFilled } from './channelForm'
import { checkSingleUpload, singleUploadMime, singleUploadTypes } from './singleUpload'
import {
  hasEvidenceLink,
  initialSubmissionForm,
  withNextEpisode,
  withSubtitle,
} from './initialSubmissionForm'
import { checkVideoUpload, parseUploadRecord } from './uploadRecord'

test('a channel needs a name, a handle and links that start with https', () => {
  const filled = (handle: string, name = 'Rain', url = 'https://a.example') =>
    isChannelInputFilled({ name, handle, links: [{ label: 'Blog', url }] })
  expect(['ab', 'a-b_c', 'ab12'].map(handle => filled(handle))).toEqual([true, true, true])
  expect(['a', '-ab', 'ab-', 'a--b', 'a_-b'].map(handle => filled(handle))).not.toContain(true)
  expect([filled('ab', '  '), filled('ab', 'Rain', 'http://a.example')]).toEqual([false, false])
})

test('previews a newly chosen picture only once it has been processed', () => {
  const assets = [
    { id: 'new', kind: 'IMAGE' as const, status: 'PROCESSING' as const, previewUrl: '/new' },
    { id: 'done', kind: 'IMAGE' as const, status: 'READY' as const, previewUrl: '/done' },
  ]
  const shown = (chosen: string | null) => artworkPreview(assets, chosen, 'saved', '/saved')
  expect(['saved', 'done', 'new', null].map(shown)).toEqual(['/saved', '/done', null, null])
})

test('a file that is uploaded in one request may have up to 25 MB', () => {
  expect(() => checkSingleUpload(26_214_400)).not.toThrow()
  expect(() => checkSingleUpload(26_214_401)).toThrow('up to 25 MB')
  expect(singleUploadTypes(undefined)).toEqual(['image/*', 'video/*'])
  expect(singleUploadMime('SUBTITLE', { name: 'a.VTT', type: 'text/plain' })).toBe('text/vtt')
  expect(singleUploadMime('IMAGE', { name: 'a', type: null })).toBe('application/octet-stream')
})

test('refuses videos that are too large or neither MP4 nor MOV', () => {
  expect(() => checkVideoUpload('notes.txt', 10_737_418_241)).toThrow('up to 10 GB')
  expect(() => checkVideoUpload('film.m4v', 1)).toThrow('H.264')
  expect(() => checkVideoUpload('film.MOV', 1)).not.toThrow()
  expect(() => parseUploadRecord('{"size":1')).toThrow('can’t be read')
})

test('a submission numbers a new episode after the highest one, and detects links in the evidence of rights', () => {
  const form = initialSubmissionForm(null)
  const [episode] = form.episodeManifest
  if (!episode) throw new Error('A new submission has one episode.')
  const numbered = [1, 7, 2].map(number => ({ ...episode, number }))
  expect(withNextEpisode(numbered).at(-1)?.number).toBe(8)
  expect(withNextEpisode([]).at(-1)?.number).toBe(1)
  expect(withSubtitle(withSubtitle(episode, 'a', true), 'a', true).subtitleAssetIds).toEqual(['a'])
  const evidence = (rightsReference: string) =>
    hasEvidenceLink({ ...form, episodeManifest: [{ ...episode, rightsReference }] })
  expect([evidence(' www.rights.example'), evidence('REC-2026-14')]).toEqual([true, false])
})

test("changing the form of a submission doesn't change the submission", () => {
  const stored = { ...initialSubmissionForm(null), title: 'Ferry' } as Submission
  initialSubmissionForm(stored).episodeManifest[0]?.subtitleAssetIds.push('a')
  expect(stored.episodeManifest[0]?.subtitleAssetIds).toEqual([])
})

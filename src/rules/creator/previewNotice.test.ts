import { previewNotice } from './previewNotice'

const draft = (
  status: 'DRAFT' | 'IN_REVIEW' | 'PUBLISHED' | 'PAUSED',
  version: number,
  publishedVersion: number | null,
) => ({ status, version, publishedVersion })

test.each([
  [draft('PUBLISHED', 3, 3), 'Preview · Published · v3', 'This is the version viewers see now.'],
  [
    draft('PUBLISHED', 1234, 3),
    'Preview · Unpublished changes · v1,234',
    'Viewers see v3 now. These saved changes reach them once you publish this version.',
  ],
  [
    draft('IN_REVIEW', 3, 3),
    'Preview · Not public · v3',
    expect.stringContaining('cannot see this work yet'),
  ],
  [
    draft('PUBLISHED', 3, null),
    'Preview · Not public · v3',
    expect.stringContaining('cannot see this work yet'),
  ],
  [draft('PAUSED', 3, 3), 'Preview · Paused · v3', expect.stringContaining('This work is paused')],
])('the draft %j has the badge "%s"', (work, badge, detail) => {
  expect(previewNotice(work)).toMatchObject({ badge, detail })
})

test('the preview of a draft mentions the videos below it only if there are any', () => {
  const limits = (playback: boolean) => previewNotice(draft('DRAFT', 1, null), 'en', { playback }).limits
  expect(limits(true)).toContain('Play the videos below')
  expect(limits(false)).toContain('Playback, purchases')
})

import { contentAdult, contentAgeLocked, contentThumbnail, draftContentAdult } from './ageLock'

const unverified = { access: { reason: 'ADULT_VERIFICATION_REQUIRED' } }

test.each<[Parameters<typeof contentAgeLocked>[0], string, boolean, boolean]>([
  [{ ...unverified, ageLocked: false }, '12', true, true],
  [{ ageLocked: false, adult: true }, '19', false, true],
  [{ ageLocked: true, adult: false }, '19', true, false],
  [{ access: { reason: null } }, 'R18+', true, true],
  [{}, '119', false, false],
  [null, '18', true, true],
])('content %j in a work rated %s: age-locked is %s, adult is %s', (content, rating, locked, adult) => {
  expect(contentAgeLocked(content, rating)).toBe(locked)
  expect(contentAdult(content, rating)).toBe(adult)
})

test.each([
  [{ kind: 'CLIP', adult: false }, { adult: true }, true],
  [{ kind: 'CLIP', adult: true }, { adult: false }, true],
  [{ kind: 'CLIP', adult: false }, {}, true],
  [{ kind: 'CLIP', adult: false }, null, false],
  [{ kind: 'EPISODE', adult: false }, { adult: true }, false],
])('the draft %j linked to %j is adult: %s', (item, linked, adult) => {
  expect(draftContentAdult(item, '19', linked)).toBe(adult)
})

test('age-locked content shows its blurred picture, or no picture if there is none', () => {
  const picture = { thumbnailUrl: 'clear', ageLocked: true }
  expect(contentThumbnail({ ...picture, blurredThumbnailUrl: 'blurred' }, '', 'other')).toBe('blurred')
  expect(contentThumbnail(picture, '', 'other')).toBeNull()
  expect(contentThumbnail({ thumbnailUrl: '' }, '', 'other')).toBe('other')
  expect(contentThumbnail({ thumbnailUrl: null }, '')).toBeNull()
})

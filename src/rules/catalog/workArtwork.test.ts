import { safeBlurredArtwork, workArtwork } from './workArtwork'

const ID = '0f8fad5b-d9cb-469f-a165-70867728950e'
const BLURRED = `/api/assets/${ID}/blur`
const OTHER = `https://api.example/api/assets/${ID.toUpperCase()}/blur?s=1`

test.each([
  [BLURRED, true],
  [OTHER, true],
  [`/api/assets/${ID}`, false],
  [`/api/assets/${ID}0/blur`, false],
  [`/api/assets/${ID}/blur/..`, false],
  [`ftp://api.example${BLURRED}`, false],
  ['https://[', false],
  ['', false],
])('%s is a blurred picture: %s', (address, accepted) => {
  expect(safeBlurredArtwork(address)).toBe(accepted ? address : null)
})

const pictures = { posterUrl: 'poster', heroUrl: 'hero' }

test.each<[string, Parameters<typeof workArtwork>[0], string | null, string | null]>([
  ['an open work', { ...pictures, rating: '15' }, 'poster', 'hero'],
  ['a work with one picture', { posterUrl: '', heroUrl: 'hero' }, 'hero', 'hero'],
  ['a work without pictures', { posterUrl: '', heroUrl: '' }, null, null],
  ['an adult work', { ...pictures, rating: '19' }, null, null],
  ['an adult work for somebody verified', { ...pictures, rating: '19', ageLocked: false }, 'poster', 'hero'],
  [
    'an adult work that needs no blur',
    { ...pictures, ageLocked: true, adultThumbnailBlur: false },
    'poster',
    'hero',
  ],
  ['a blurred work', { ...pictures, blurredPosterUrl: BLURRED, blurredHeroUrl: OTHER }, BLURRED, OTHER],
  ['a work whose blur is not safe', { ...pictures, ageLocked: true, blurredPosterUrl: 'poster' }, null, null],
])('%s shows %3$s on a card and %4$s in a wide place', (_, work, card, wide) => {
  expect([workArtwork(work), workArtwork(work, true)]).toEqual([card, wide])
})

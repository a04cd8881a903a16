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
])('"%s" is the address of a blurred picture: %s', (address, accepted) => {
  expect(safeBlurredArtwork(address)).toBe(accepted ? address : null)
})

const pictures = { posterUrl: 'poster', heroUrl: 'hero' }

test.each<[string, Parameters<typeof workArtwork>[0], string | null, string | null]>([
  ['a work that is not for adults', { ...pictures, rating: '15' }, 'poster', 'hero'],
  ['a work with one picture', { posterUrl: '', heroUrl: 'hero' }, 'hero', 'hero'],
  ['a work without pictures', { posterUrl: '', heroUrl: '' }, null, null],
  ['an adult work', { ...pictures, rating: '19' }, null, null],
  [
    'an adult work that the viewer may see',
    { ...pictures, rating: '19', ageLocked: false },
    'poster',
    'hero',
  ],
  [
    'an adult work that needs no blur',
    { ...pictures, ageLocked: true, adultThumbnailBlur: false },
    'poster',
    'hero',
  ],
  [
    'a work with blurred pictures',
    { ...pictures, blurredPosterUrl: BLURRED, blurredHeroUrl: OTHER },
    BLURRED,
    OTHER,
  ],
  [
    'a work whose blurred picture has an unsafe address',
    { ...pictures, ageLocked: true, blurredPosterUrl: 'poster' },
    null,
    null,
  ],
])('shows only pictures that the viewer may see (%s)', (_, work, card, wide) => {
  expect([workArtwork(work), workArtwork(work, true)]).toEqual([card, wide])
})

import { sizedImageUrl, type ImageSizeCap } from './sizedImageUrl'

const ORIGIN = 'https://api.example'
const ASSET = '/api/assets/0f8fad5b-d9cb-469f-a165-70867728950e'
const CHANNEL = '/api/beta/channel-images/0f8fad5b-d9cb-469f-a165-70867728950e'
const SIGNED = `${ASSET}?s=1k9z.ABCDEFGHIJKLMNOPQRST_-`

test.each<[number, number, ImageSizeCap, string]>([
  [72, 108, 'original', '?w=720'],
  [48, 48, 'original', '?w=240'],
  [300, 400, 'original', ''],
  [300, 400, 'match', ''],
  [240, 360, 'match', '?w=720'],
  [300, 400, 'copy', '?w=720'],
])(
  'for a box of %s × %s points at pixel ratio 3 and the ImageSizeCap "%s", adds "%s" to the image URL',
  (...row) => {
    const [width, height, cap, added] = row
    expect(sizedImageUrl(ASSET, ORIGIN, { width, height }, 3, false, cap)).toBe(ASSET + added)
  },
)

test.each([
  [ASSET.toUpperCase().replace('/API/ASSETS', '/api/assets'), '?w=240'],
  [ORIGIN + CHANNEL, '?w=240'],
  [SIGNED, '&w=240'],
  [`${CHANNEL}?s=1k9z.ABCDEFGHIJKLMNOPQRST_-`, ''],
  [`${SIGNED}&x=1`, ''],
  [`${ASSET}?`, ''],
  [`${ASSET}#`, ''],
  [ASSET.slice(0, -1), ''],
  [`https://elsewhere.example${ASSET}`, ''],
  [`https://someone@api.example${ASSET}`, ''],
  ['https://[', ''],
])('to show the image %s in a small box, "%s" is added to its URL', (address, added) => {
  expect(sizedImageUrl(address, ORIGIN, { width: 40, height: 40 }, 3)).toBe(address + added)
})

test("returns no URL until the image's box is measured, unless the image is blurred or has no smaller variants", () => {
  expect(sizedImageUrl(ASSET, ORIGIN, null, 3)).toBeNull()
  expect(sizedImageUrl(ASSET, ORIGIN, { width: 0, height: 40 }, 3)).toBeNull()
  expect(sizedImageUrl(ASSET, ORIGIN, null, 3, true)).toBe(`${ASSET}?w=240`)
  expect(sizedImageUrl('/picture.png', ORIGIN, null, 3)).toBe('/picture.png')
  expect(sizedImageUrl(ASSET, null, null, 3)).toBe(ASSET)
  expect(sizedImageUrl(null, ORIGIN, null, 3)).toBeNull()
})

import { scrimOpacity, sheetCloseMs, sheetDragOffset, sheetShouldClose } from './sheetMotion'

test.each([
  ['a flick', 1, 900, 400, true],
  ['a flick without a drag', 0, 900, 400, false],
  ['a flick back up', 399, -450, 400, false],
  ['a slow drag by a quarter of the height', 100, 0, 400, true],
  ['a shorter drag', 99, 0, 400, false],
  ['a slow drag by 72 points on a low sheet', 72, 0, 200, true],
  ['a shorter drag on a low sheet', 71, 0, 200, false],
])(
  '%s (%s points, %s points per second, sheet %s points high) closes the sheet: %s',
  (_, drag, speed, height, closes) => {
    expect(sheetShouldClose(drag, speed, height)).toBe(closes)
  },
)

test.each([
  [400, 2000, 200],
  [400, 500, 250],
  [50, 3000, 80],
  [240, 1600, 150],
  [-5, 0, 80],
])(
  'a released sheet %s points from closed, at %s points per second, closes in %s ms',
  (remaining, speed, ms) => {
    expect(sheetCloseMs(remaining, speed)).toBe(ms)
  },
)

test('a sheet cannot be dragged above its resting position, and its scrim fades as it moves down', () => {
  expect([sheetDragOffset(10, 30), sheetDragOffset(50, 30)]).toEqual([0, 20])
  expect([0, 100, 500, -20].map(offset => scrimOpacity(offset, 400))).toEqual([1, 0.75, 0, 1])
  expect([0, 1].map(offset => scrimOpacity(offset, 0))).toEqual([1, 0])
})

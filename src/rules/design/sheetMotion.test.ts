import { scrimOpacity, sheetCloseMs, sheetDragOffset, sheetShouldClose } from './sheetMotion'

test.each([
  ['a flick', 1, 900, 400, true],
  ['a flick without a drag', 0, 900, 400, false],
  ['a flick back up', 399, -450, 400, false],
  ['a slow drag of a quarter', 100, 0, 400, true],
  ['a shorter drag', 99, 0, 400, false],
  ['a short sheet by 72 points', 72, 0, 200, true],
  ['a short sheet by less', 71, 0, 200, false],
])('%s: %s points at %s points a second on a sheet of %s closes it: %s', (_, drag, speed, height, closes) => {
  expect(sheetShouldClose(drag, speed, height)).toBe(closes)
})

test.each([
  [400, 2000, 200],
  [400, 500, 250],
  [50, 3000, 80],
  [240, 1600, 150],
  [-5, 0, 80],
])('%s points that are left at %s points a second take %s ms', (remaining, speed, ms) => {
  expect(sheetCloseMs(remaining, speed)).toBe(ms)
})

test('the sheet stays below its resting place and takes the scrim with it', () => {
  expect([sheetDragOffset(10, 30), sheetDragOffset(50, 30)]).toEqual([0, 20])
  expect([0, 100, 500, -20].map(offset => scrimOpacity(offset, 400))).toEqual([1, 0.75, 0, 1])
  expect([0, 1].map(offset => scrimOpacity(offset, 0))).toEqual([1, 0])
})

import { clipSwipeGoesBack } from './clipSwipe'

test.each([
  [30, 1000, true],
  [-30, -1000, true],
  [30, -1000, false],
  [80, 500, false],
  [100, 500, true],
  [-100, 0, true],
])('a swipe of %d points at %d points per second closes the shorts: %s', (translation, velocity, leaves) => {
  expect(clipSwipeGoesBack(translation, velocity, 390)).toBe(leaves)
})

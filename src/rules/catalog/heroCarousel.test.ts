import {
  carouselIndex,
  carouselOffset,
  carouselSnapPosition,
  carouselTextOpacity,
  carouselTransform,
} from './heroCarousel'

test('the carousel turns endlessly, even with only two posters', () => {
  expect([0, 1, 2, 3].map(index => carouselOffset(index, -5, 4))).toEqual([1, -2, -1, 0])
  expect([-5, 0, 2.5, 7].map(position => carouselIndex(position, 4))).toEqual([3, 0, 3, 3])
  expect(carouselOffset(1, 0, 2)).toBe(-1)
  expect(carouselOffset(1, 0.1, 2)).toBeCloseTo(0.9)
})

test.each([
  [0, 0, 1, 0, 1],
  [-1, -168, 0.84, 14, 0.55],
  [1.6, 222, 0.768, -19.6, 0.5],
  [-2, -258, 0.72, 19.6, 0],
  [4, 438, 0.72, -19.6, 0],
])('a poster at offset %p is drawn at x = %p', (offset, x, scale, turn, opacity) => {
  const place = carouselTransform(offset)
  expect(place.x).toBeCloseTo(x)
  expect(place.scale).toBeCloseTo(scale)
  expect(place.turn).toBeCloseTo(turn)
  expect(place.opacity).toBeCloseTo(opacity)
})

test.each([
  ['a short pull', 3, -40, 0, 4],
  ['a slow nudge', 3, -20, -0.5, 3],
  ['a flick', 3, -20, -0.7, 4],
  ['a flick back', 3, 20, 0.7, 2],
  ['a long pull', 3, -300, 0, 5],
  ['half a step back', 3, 84, 0, 3],
])(
  '%s from position %p by %p points at %p points/ms ends at position %p',
  (_, origin, distance, velocity, rest) => {
    expect(carouselSnapPosition(origin, distance, velocity)).toBe(rest)
  },
)

test('the text under the carousel is hidden half-way between two posters', () => {
  expect([4, 4.1, 4.3, 4.5, 4.9].map(carouselTextOpacity)).toEqual([1, 1, expect.closeTo(0), 0, 1])
})

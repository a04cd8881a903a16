import { offsetAboveKeyboard, offsetOfField } from './revealOffset'

test.each([
  ['30 above the keyboard', 200, 470, 218],
  ['under the keyboard', 0, 700, 248],
  ['47 above it', 200, 453, null],
  ['clear of it', 200, 100, null],
])('a view whose bottom edge is %s', (_, offset, bottom, scrolled) => {
  expect(offsetAboveKeyboard(offset, bottom, 500)).toBe(scrolled)
})

test.each([
  [800, 500, 484],
  [800, 815, 799],
  [800, 816, null],
  [0, 10, 0],
])('scrolled to %i, a field at %i', (offset, top, scrolled) => {
  expect(offsetOfField(offset, top)).toBe(scrolled)
})

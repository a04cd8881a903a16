import { offsetAboveKeyboard, offsetToShowField } from './revealOffset'

test.each([
  ['scrolls up a view 30 points above the keyboard', 200, 470, 218],
  ['scrolls up a view behind the keyboard', 0, 700, 248],
  ['does not scroll for a view 47 points above the keyboard', 200, 453, null],
  ['does not scroll for a view far above the keyboard', 200, 100, null],
])('with the keyboard open, the page %s', (_, offset, bottom, scrolled) => {
  expect(offsetAboveKeyboard(offset, bottom, 500)).toBe(scrolled)
})

test.each([
  [800, 500, 484],
  [800, 815, 799],
  [800, 816, null],
  [0, 10, 0],
])('at scroll offset %i, a field at %i scrolls the page to %s', (offset, top, scrolled) => {
  expect(offsetToShowField(offset, top)).toBe(scrolled)
})

import { fitFallbackTitle } from './fitFallbackTitle'

const POSTER = { width: 80, height: 130 }
const ROW = { width: 78, height: 33 }

test.each([
  ['Second Pour', POSTER, 20, 3],
  ['Your Handwriting', POSTER, 12, 3],
  ['여우가 지키는 주막', POSTER, 20, 3],
  ['二番目の一杯はあなたと', POSTER, 16, 3],
  ['Container 0417', ROW, 14, 2],
  ['Objection, Sustained', { width: 40, height: 60 }, 6.5, 3],
])('"%s" in a box of %j gets the font size %s', (title, room, fontSize, lines) => {
  expect(fitFallbackTitle(title, room, 20)).toMatchObject({ fontSize, lines })
  // A larger font scale never makes the title smaller on the screen.
  expect(fitFallbackTitle(title, room, 20, 2).fontSize * 2).toBeGreaterThanOrEqual(fontSize)
})

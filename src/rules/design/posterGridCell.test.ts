import { posterGridCell } from './posterGridCell'

test.each([
  [360, 3, 10, 12, 105],
  [20, 3, 10, 12, 0],
  [0, 3, 10, 12, 0],
  [Number.NaN, 3, 10, 12, 0],
  [360, 2.5, 10, 12, 0],
])(
  'a grid %s points wide with %s columns, gaps of %s and side insets of %s has cells of %s',
  (...[width, columns, gap, inset, cell]) => {
    expect(posterGridCell(width, columns, gap, inset)).toBe(cell)
  },
)

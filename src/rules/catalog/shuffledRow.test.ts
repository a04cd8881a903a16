import { newShuffleSeed, shuffledRow } from './shuffledRow'

test.each([
  ['혐관', 'EAFDBC'],
  ['', 'FCDEAB'],
])('seed 0 and the key "%s" put the shelf in the order %s on every device', (key, order) => {
  const shelf = [...'ABCDEF']
  expect(shuffledRow(shelf, 0, key).join('')).toBe(order)
  expect(shelf.join('')).toBe('ABCDEF')
})

test('newShuffleSeed returns a whole number below 2^32', () => {
  expect([0, 0.5, 1 - Number.EPSILON].map(fraction => newShuffleSeed(() => fraction))).toEqual([
    0,
    2 ** 31,
    2 ** 32 - 1,
  ])
})

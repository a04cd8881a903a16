import { slideOffset, slidePlace } from './slidePlace'

test('places the slides of an endless row on both sides of the middle one', () => {
  expect([0, 1, 2, 3, 4].map(index => slideOffset(index, 4, 5))).toEqual([1, 2, -2, -1, 0])
  expect(slideOffset(0, -7, 4)).toBe(-1)
  const row = { poster: 100, center: 200, phone: false }
  expect([-3, -2, -1, 0, 1].map(offset => slidePlace(offset, row).x)).toEqual([-353, -272, -174, 0, 174])
  expect(slidePlace(-1, { ...row, phone: true })).toMatchObject({ x: -110, opacity: 0.45, z: 9 })
})

import { clipFit, clipPlayerAssignments, settledClipPage, visibleClipPage } from './clipPager'

test.each([
  [250, 100, 9, 3],
  [249, 100, 9, 2],
  [-80, 100, 9, 0],
  [9999, 100, 9, 8],
  [250, 0, 9, 0],
  [NaN, 100, 9, 0],
  [250, 100, 0, 0],
])(
  'a scroll offset of %s with a page height of %s and %s pages settles on page %s',
  (offset, height, count, page) => {
    expect(settledClipPage(offset, height, count)).toBe(page)
  },
)

test.each([
  [130, 0],
  [115, 1],
  [85, 1],
  [70, 0],
])('at an offset of %s, with a page height of 100, page %s is visible', (offset, page) => {
  expect(visibleClipPage(offset, 100, 5, 0)).toBe(page)
})

test('the active clip and its neighbours each have a player', () => {
  expect(clipPlayerAssignments(3, 9)).toEqual([
    { index: 3, slot: 0, role: 'active' },
    { index: 4, slot: 1, role: 'next' },
    { index: 2, slot: 2, role: 'previous' },
  ])
  expect(clipPlayerAssignments(0, 1)).toEqual([{ index: 0, slot: 0, role: 'active' }])
  expect(clipPlayerAssignments(5, 5)).toEqual([{ index: 4, slot: 1, role: 'previous' }])
})

test('only tall portrait clips fill the screen', () => {
  const sizes = [
    { width: 1080, height: 1920 },
    { width: 1080, height: 1440 },
    { width: 0, height: 1920 },
  ]
  expect(sizes.map(clipFit)).toEqual(['cover', 'contain', 'contain'])
})

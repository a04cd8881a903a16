import { collapsedSynopsis } from './collapsedSynopsis'
import { SHORTS_GRID, SPECIALS_GRID, videoCardWidth } from './videoGrid'
import { shortVideoPath, videoPath } from './workPaths'

test.each([
  ['specials', SPECIALS_GRID, 366, 178],
  ['specials on a tablet', SPECIALS_GRID, 1000, 242.5],
  ['shorts', SHORTS_GRID, 366, 116.5],
  ['shorts without a known width', SHORTS_GRID, -24, '31.5%'],
])('the cards of %s are as wide as needed to fill a row', (_, grid, width, card) => {
  expect(videoCardWidth(grid, width)).toBe(card)
})

test('the path of an adult video goes through the age verification', () => {
  const work = { slug: 'low tide', rating: '15+' }
  expect(videoPath({ id: 'a/b' }, work)).toBe('/watch/video/a%2Fb?work=low%20tide')
  const path = shortVideoPath({ id: 'c1', ageLocked: true }, { ...work, slug: 'tide' })
  expect(path).toBe('/verify-age?next=%2Fclips%2Ftide%3Fclip%3Dc1')
})

test('removes blank lines from a synopsis but keeps its line breaks', () => {
  expect(collapsedSynopsis('One.\n \n\t\n  Two.\r\n\r\nThree.\n  Four.')).toBe('One.\nTwo.\nThree.\n  Four.')
})

import { closedSynopsis } from './closedSynopsis'
import { SHORTS_GRID, SPECIALS_GRID, videoCardWidth } from './videoGrid'
import { shortVideoPath, videoPath } from './workPaths'

test.each([
  ['specials', SPECIALS_GRID, 366, 178],
  ['specials on a tablet', SPECIALS_GRID, 1000, 242.5],
  ['shorts', SHORTS_GRID, 366, 116.5],
  ['shorts in no window', SHORTS_GRID, -24, '31.5%'],
])('%s fill their row', (_, grid, width, card) => {
  expect(videoCardWidth(grid, width)).toBe(card)
})

test('a video for adults leads past the proof of age and back to itself', () => {
  const work = { slug: 'low tide', rating: '15+' }
  expect(videoPath({ id: 'a/b' }, work)).toBe('/watch/video/a%2Fb?work=low%20tide')
  const path = shortVideoPath({ id: 'c1', ageLocked: true }, { ...work, slug: 'tide' })
  expect(path).toBe('/verify-age?next=%2Fclips%2Ftide%3Fclip%3Dc1')
})

test('paragraphs close up, and lines stay', () => {
  expect(closedSynopsis('One.\n \n\t\n  Two.\r\n\r\nThree.\n  Four.')).toBe('One.\nTwo.\nThree.\n  Four.')
})

import { commentAuthorImage, commentAuthorName } from './commentAuthor'
import { commentDockMinHeight, commentLayout, finalCommentLayout } from './commentLayout'
import { commentTranslationLine } from './commentTranslationLine'

const author = { id: 'a', name: 'Mina', imageUrl: 'mina.png' }

test.each([
  [{ author }, 'Mina', 'mina.png'],
  [{ author: { ...author, deleted: true } }, 'Deleted user', null],
  [{ author: { ...author, deleted: true }, channel: { name: 'Studio', imageUrl: null } }, 'Studio', null],
])('the comment %o shows the author "%s"', (comment, name, image) => {
  expect([commentAuthorName(comment, 'en'), commentAuthorImage(comment)]).toEqual([name, image])
})

test.each([
  [9 / 16, 0, false, 225, 400, 400],
  [9 / 16, 0, true, 225, 288, 512],
  [16 / 9, 0, false, 400, 225, 575],
  [16 / 9, 0, true, 400, 162, 638],
  [9 / 16, 500, false, 168.75, 300, 500],
  // Comments that need more than 600 points get only 600, so that the video stays visible.
  [9 / 16, 780, false, 112.5, 200, 600],
  [9 / 16, 900, false, 112.5, 200, 600],
  [0, 0, false, 400, 225, 575],
])(
  'divides the screen between a video of the ratio %d and comments that need %i points (while writing: %s)',
  (aspect, requiredHeight, writing, width, video, sheet) => {
    const screen = { width: 400, height: 800, aspect, keyboardTop: null, windowHeight: 800, requiredHeight }
    const layout = finalCommentLayout(commentLayout(screen), writing)
    expect(layout.videoWidth).toBeCloseTo(width, 2)
    expect([layout.videoHeight, layout.sheetHeight]).toEqual([video, sheet])
  },
)

test('shrinks a video that would fill the whole screen, so that the comments get space too', () => {
  const screen = { width: 1000, height: 500, aspect: 16 / 9, keyboardTop: null, windowHeight: 500 }
  expect(finalCommentLayout(commentLayout(screen), false)).toMatchObject({
    videoHeight: 346,
    sheetHeight: 154,
  })
  expect(commentLayout({ ...screen, keyboardTop: 300 }).keyboardInset).toBe(200)
  // One comment needs more than the 154 points above, so the sheet becomes as high as `requiredHeight`.
  expect(commentLayout({ ...screen, requiredHeight: 300 }).sheetHeight).toBe(300)
  // A tablet in landscape, where a video at full width would leave the comments only 50 points.
  const tablet = commentLayout({ ...screen, width: 1000, height: 612, windowHeight: 612 })
  expect(tablet.sheetHeight).toBeGreaterThan(200)
})

test.each([9 / 16, 3 / 4, 1, 4 / 3, 16 / 9, 21 / 9])(
  'beside a video with the ratio %d, a higher screen or a larger required height never shrinks the comments',
  aspect => {
    const faults: object[] = []
    for (const width of [280, 360, 412, 800, 1280])
      for (let height = 200; height <= 1300; height += 10)
        for (let requiredHeight = 0; requiredHeight <= 1000; requiredHeight += 50) {
          const screen = { width, height, aspect, keyboardTop: null, windowHeight: height, requiredHeight }
          const { videoHeight, sheetHeight } = commentLayout(screen)
          const full = width / aspect
          const fair =
            commentLayout({ ...screen, height: height + 10 }).sheetHeight >= sheetHeight &&
            commentLayout({ ...screen, requiredHeight: requiredHeight + 50 }).sheetHeight >= sheetHeight &&
            sheetHeight >= Math.min(requiredHeight, 0.75 * height, 2 * full) &&
            videoHeight >= Math.min(full, height / 4) - 0.001
          // The layout must be `fair`. In addition, a video that needs at most a third of the screen keeps
          // its full width.
          if (!fair || (3 * full <= height && videoHeight < full - 0.001)) faults.push(screen)
        }
    expect(faults.slice(0, 3)).toEqual([])
  },
)

test.each([9 / 16, 16 / 9])(
  'a screen that is not measured yet has no space for a video with the ratio %d',
  aspect => {
    const layout = commentLayout({ width: 0, height: 0, aspect, keyboardTop: null, windowHeight: 0 })
    expect(layout).toEqual({ keyboardInset: 0, videoWidth: 0, videoHeight: 0, sheetHeight: 0 })
  },
)

test('a sheet is high enough to keep the comment field above the keyboard', () => {
  expect(commentDockMinHeight(300, 0, 24, 64, 92)).toBe(456)
  expect(commentDockMinHeight(0, 0, 24, 64, 92)).toBe(180)
  expect(commentDockMinHeight(300, 0, 24, 0, 92)).toBe(0)
})

test('names the original language of a translation if it is known', () => {
  expect(commentTranslationLine('en', 'ja')).toBe('AI-translated from Japanese')
  expect(commentTranslationLine('en', 'other')).toBe('AI-translated')
})

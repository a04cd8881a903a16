import { menuPosition } from './menuPosition'

const around = { window: { width: 400, height: 800 }, insets: { top: 30, bottom: 20 } }
const panel = { width: 180, height: 200 }
const trigger = (x: number, y: number) => ({ x, y, width: 32, height: 32 })

test.each([
  ['below its button when there is room', trigger(300, 100), panel, { top: 136, left: 152 }],
  ['below its button when there is just enough room', trigger(300, 528), panel, { top: 564, left: 152 }],
  ['above its button near the bottom of the screen', trigger(300, 529), panel, { top: 325, left: 152 }],
  [
    'below the status bar when it fits neither below nor above its button',
    trigger(300, 500),
    { width: 180, height: 700 },
    { top: 46, left: 152 },
  ],
  ['with a margin at the right edge of the screen', trigger(368, 100), panel, { top: 136, left: 204 }],
  ['with a margin at the left edge of the screen', trigger(12, 100), panel, { top: 136, left: 16 }],
])('a menu opens %s', (_, anchor, size, place) => {
  expect(menuPosition(anchor, size, around)).toMatchObject(place)
})

import { menuPlace } from './menuPlace'

const around = { window: { width: 400, height: 800 }, insets: { top: 30, bottom: 20 } }
const panel = { width: 180, height: 200 }
const trigger = (x: number, y: number) => ({ x, y, width: 32, height: 32 })

test.each([
  ['below a trigger with room under it', trigger(300, 100), panel, { top: 136, left: 152 }],
  ['below one with just enough room', trigger(300, 528), panel, { top: 564, left: 152 }],
  ['above one near the bottom', trigger(300, 529), panel, { top: 325, left: 152 }],
  [
    'under the top bar when it fits nowhere',
    trigger(300, 500),
    { width: 180, height: 700 },
    { top: 46, left: 152 },
  ],
  ['clear of the right edge', trigger(368, 100), panel, { top: 136, left: 204 }],
  ['clear of the left edge', trigger(12, 100), panel, { top: 136, left: 16 }],
])('the panel stands %s', (_, anchor, size, place) => {
  expect(menuPlace(anchor, size, around)).toMatchObject(place)
})

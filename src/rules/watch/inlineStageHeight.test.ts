import { inlineStageHeight } from './inlineStageHeight'

const phone = { width: 390, available: 700, bottom: 34, aspect: 9 / 16, landscape: false }

test.each([
  ['a landscape video', { aspect: 16 / 9, landscape: true }, 219.375],
  [
    'a landscape video on a phone held sideways',
    { width: 800, available: 360, aspect: 16 / 9, landscape: true },
    216,
  ],
  ['a portrait video in the wide window of a computer', { width: 1440, available: 750, bottom: 0 }, 450],
  ['a portrait video', {}, 420],
  ['a nearly square video', { aspect: 0.95 }, 390 / 0.95],
  ['a portrait video on a short screen', { available: 300 }, 170],
  ['a portrait video without room', { available: 100 }, 0],
])("computes the player's height for %s", (_, place, height) => {
  expect(inlineStageHeight({ ...phone, ...place })).toBeCloseTo(height, 6)
})

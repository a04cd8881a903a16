import { createClipIntents } from './createClipIntents'

test('a paused clip opens paused again for half an hour, unless 100 other clips were used since', () => {
  let now = 0
  const intents = createClipIntents(() => now)
  intents.write('clip', 'a', 'v1', false)
  intents.write('clip', 'b', null, false)
  expect([intents.read('clip', 'a', 'v1'), intents.read('clip', 'a', 'v2')]).toEqual([false, true])
  expect(intents.read('clip', 'b', null)).toBe(true)

  now = 30 * 60_000 - 1
  expect(intents.read('clip', 'a', 'v1')).toBe(false)
  now += 1
  expect(intents.read('clip', 'a', 'v1')).toBe(true)

  intents.write('clip', 'a', 'v1', false)
  for (let n = 0; n < 99; n++) intents.write('clip', `other ${n}`, 'v1', true)
  expect(intents.read('clip', 'a', 'v1')).toBe(false)
  intents.write('clip', 'one more', 'v1', true)
  expect(intents.read('clip', 'a', 'v1')).toBe(true)
})

import { createClipPositions } from './createClipPositions'

test('a clip resumes where it was stopped, or starts over if that was at its end', () => {
  const positions = createClipPositions(() => 0)
  const saved = (seconds: number, duration = 60) => {
    positions.write('feed', 'a', 'v1', seconds, duration)
    return positions.read('feed', 'a', 'v1', 60)
  }
  expect([saved(12.5), saved(59.75), saved(59.7), saved(-1), saved(NaN), saved(7, 0)]).toEqual([
    12.5, 0, 59.7, 59.7, 59.7, 59.7,
  ])
  expect([positions.read('feed', 'a', 'v2', 60), positions.read('feed', 'a', 'v1', 30)]).toEqual([0, 0])
})

test('remembers the positions in the last 100 clips for half an hour', () => {
  let now = 0
  const positions = createClipPositions(() => now)
  const leave = (id: string) => positions.write('feed', id, 'v1', 5, 60)
  const read = (id: string) => positions.read('feed', id, 'v1', 60)
  for (let n = 0; n < 100; n++) leave(`clip ${n}`)
  expect(read('clip 0')).toBe(5)
  leave('one more')
  expect([read('clip 0'), read('clip 1')]).toEqual([5, 0])
  now = 30 * 60_000
  expect(read('clip 0')).toBe(0)
})

import { episodeProgress, episodeStart } from './episodeProgress'

function setUp(initial = 42.6, duration = 100) {
  const clock = { now: 0 }
  const answers: ((failure?: Error) => void)[] = []
  const send = jest.fn(
    (_second: number) =>
      new Promise<void>((resolve, reject) => {
        answers.push(failure => (failure ? reject(failure) : resolve()))
      }),
  )
  const save = episodeProgress(initial, duration, send, () => clock.now)
  return { clock, save, answers, sent: () => send.mock.calls.map(([second]) => second) }
}

const settle = () => new Promise(resolve => setImmediate(resolve))

test('sends positions in whole seconds, one at a time, and skips outdated ones', async () => {
  const { save, answers, sent } = setUp()
  await save(42.9)
  void save(43.2)
  void save(44)
  await settle()
  void save(45)
  void save(46.5)
  await settle()
  expect(sent()).toEqual([44])
  answers[0]?.()
  await settle()
  expect(sent()).toEqual([44, 46])
})

test('a position that could not be saved is sent again with the next save', async () => {
  const { save, answers, sent } = setUp()
  const first = save(50)
  await settle()
  answers[0]?.(new Error('offline'))
  await expect(first).rejects.toThrow('offline')
  void save(50)
  await settle()
  expect(sent()).toEqual([50, 50])
})

test('sends regular saves during playback at most every 15 seconds, and all other saves at once', async () => {
  const { clock, save, answers, sent } = setUp()
  const saveAt = async (now: number, seconds: number, throttled: boolean) => {
    clock.now = now
    void save(seconds, throttled)
    await settle()
    answers.at(-1)?.()
    await settle()
  }
  await saveAt(0, 50, true)
  await saveAt(14_999, 60, true)
  await saveAt(14_999, 61, false)
  await saveAt(29_999, 70, true)
  await saveAt(10_000, 80, true)
  expect(sent()).toEqual([50, 61, 70, 80])
})

test.each([
  [0, 50],
  [100, NaN],
  [100, -1],
])('saves nothing for an episode of %i seconds at the position %d', async (duration, seconds) => {
  const { save, sent } = setUp(0, duration)
  await save(seconds)
  expect(sent()).toEqual([])
})

test.each([
  [9.7, 9.7],
  [9.75, 0],
  [12, 0],
  [NaN, 0],
])('an episode of 10 seconds that was left at %d starts at %d', (position, start) => {
  expect(episodeStart(position, 10)).toBe(start)
})

import { clipTapGesture } from './clipTapGesture'

beforeEach(() => jest.useFakeTimers({ now: 1_000_000 }))
afterEach(() => jest.useRealTimers())

function taps(...times: number[]) {
  const done: string[] = []
  const start = Date.now()
  const note = (name: string) => () => done.push(`${name} at ${Date.now() - start}`)
  const gesture = clipTapGesture(note('single'), note('double'))
  for (const time of times) {
    jest.advanceTimersByTime(start + time - Date.now())
    gesture.tap()
  }
  return { done, gesture }
}

test.each([
  [
    [0, 400],
    ['single at 260', 'single at 660'],
  ],
  [
    [0, 100, 300],
    ['double at 100', 'double at 300'],
  ],
  [
    [0, 100, 360],
    ['double at 100', 'single at 620'],
  ],
])('taps at %j ms count as %j', (times, actions) => {
  const { done } = taps(...times)
  jest.runAllTimers()
  expect(done).toEqual(actions)
})

test('a cancelled tap does nothing, and the next tap counts as a first one', () => {
  const { done, gesture } = taps(0, 100)
  gesture.cancel()
  gesture.tap()
  gesture.cancel()
  jest.runAllTimers()
  expect(done).toEqual(['double at 100'])
})

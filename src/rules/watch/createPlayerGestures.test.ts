import { createPlayerGestures, gestureSide } from './createPlayerGestures'

const TOKENS = { seekStepSeconds: 10, doubleTapWindowMs: 300, holdDelayMs: 500, holdRate: 2 }
const WIDTH = 300
const PLACES = { left: 20, middle: 150, right: 280 }

beforeEach(() => void jest.useFakeTimers({ now: 0 }))
afterEach(() => void jest.useRealTimers())

function surface(rate = 1) {
  const log: string[] = []
  const note = (text: string) => void log.push(`${Date.now()} ${text}`)
  const gestures = createPlayerGestures(
    {
      now: Date.now,
      setTimer: (action, ms) => setTimeout(action, ms),
      clearTimer: clearTimeout,
      skip: seconds => note(`skip ${seconds}`),
      rate: () => rate,
      setRate: next => note(`rate ${next}`),
      tap: () => note('tap'),
      feedback: event => note(event.kind === 'hold' ? `hold ${event.on}` : `${event.side} ${event.seconds}`),
    },
    TOKENS,
  )
  const until = (ms: number) => void jest.advanceTimersByTime(ms - Date.now())
  const press = (from: number, to: number, place: keyof typeof PLACES, pointerType = 'touch') => {
    const pointer = { x: PLACES[place], width: WIDTH, pointerType }
    until(from)
    gestures.down(pointer)
    until(to)
    gestures.up(pointer)
    gestures.click()
  }
  return { gestures, log, until, press }
}

type Taps = [at: number, place: keyof typeof PLACES][]

test.each<[string, Taps, string[]]>([
  ['a lone tap', [[0, 'left']], ['300 tap']],
  [
    'a run of taps and a late one',
    [
      [0, 'left'],
      [200, 'left'],
      [450, 'left'],
      [900, 'left'],
    ],
    ['200 skip -10', '200 back 10', '450 skip -10', '450 back 20', '1200 tap'],
  ],
  [
    'two slow taps',
    [
      [0, 'right'],
      [350, 'right'],
    ],
    ['300 tap', '650 tap'],
  ],
  [
    'a change of sides in a run',
    [
      [0, 'right'],
      [290, 'right'],
      [500, 'left'],
    ],
    ['290 skip 10', '290 forward 10', '500 skip -10', '500 back 10'],
  ],
  [
    'taps on two sides',
    [
      [0, 'left'],
      [200, 'right'],
    ],
    ['500 tap'],
  ],
  [
    'a double tap in the middle',
    [
      [0, 'middle'],
      [200, 'middle'],
    ],
    ['500 tap'],
  ],
])('%s', (_, taps, heard) => {
  const { log, until, press } = surface()
  for (const [at, place] of taps) press(at, at, place)
  until(5000)
  expect(log).toEqual(heard)
})

test('a long press plays at double speed and is no tap', () => {
  const { log, until, press } = surface(1.5)
  press(0, 600, 'left')
  until(2000)
  expect(log).toEqual(['500 rate 2', '500 hold true', '600 rate 1.5', '600 hold false'])
})

test('a hold whose touch is taken away gives the speed back, or 1 where there was none', () => {
  const { gestures, log, until } = surface(0)
  gestures.down({ x: 0, width: WIDTH, pointerType: 'touch' })
  until(500)
  gestures.cancel()
  gestures.cancel()
  expect(log.slice(2)).toEqual(['500 rate 1', '500 hold false'])
})

test('a mouse taps at once and never jumps', () => {
  const { gestures, log, until, press } = surface()
  press(0, 10, 'left', 'mouse')
  press(100, 110, 'left', 'mouse')
  gestures.down({ x: 0, width: WIDTH, pointerType: 'mouse', button: 2 })
  until(2000)
  expect(log).toEqual(['10 tap', '110 tap'])
})

test('the edges of the outer thirds belong to the middle', () => {
  expect([99, 100, 200, 201].map(x => gestureSide(x, 300))).toEqual(['back', 'center', 'center', 'forward'])
  expect(gestureSide(5, 0)).toBe('center')
})

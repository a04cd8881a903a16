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
  ['a single tap toggles the controls after a delay', [[0, 'left']], ['300 tap']],
  [
    'quick taps on one side seek each time, and a later tap toggles the controls',
    [
      [0, 'left'],
      [200, 'left'],
      [450, 'left'],
      [900, 'left'],
    ],
    ['200 skip -10', '200 back 10', '450 skip -10', '450 back 20', '1200 tap'],
  ],
  [
    'two slow taps toggle the controls twice',
    [
      [0, 'right'],
      [350, 'right'],
    ],
    ['300 tap', '650 tap'],
  ],
  [
    'a quick tap on the other side seeks the other way',
    [
      [0, 'right'],
      [290, 'right'],
      [500, 'left'],
    ],
    ['290 skip 10', '290 forward 10', '500 skip -10', '500 back 10'],
  ],
  [
    'one quick tap on each side toggles the controls once',
    [
      [0, 'left'],
      [200, 'right'],
    ],
    ['500 tap'],
  ],
  [
    'a double tap in the middle toggles the controls once',
    [
      [0, 'middle'],
      [200, 'middle'],
    ],
    ['500 tap'],
  ],
])('in the player, %s', (_, taps, heard) => {
  const { log, until, press } = surface()
  for (const [at, place] of taps) press(at, at, place)
  until(5000)
  expect(log).toEqual(heard)
})

test('a long press plays at double speed and does not count as a tap', () => {
  const { log, until, press } = surface(1.5)
  press(0, 600, 'left')
  until(2000)
  expect(log).toEqual(['500 rate 2', '500 hold true', '600 rate 1.5', '600 hold false'])
})

test('a cancelled long press restores normal speed if the player had reported a speed of 0', () => {
  const { gestures, log, until } = surface(0)
  gestures.down({ x: 0, width: WIDTH, pointerType: 'touch' })
  until(500)
  gestures.cancel()
  gestures.cancel()
  expect(log.slice(2)).toEqual(['500 rate 1', '500 hold false'])
})

test('a mouse click toggles the controls at once and never seeks', () => {
  const { gestures, log, until, press } = surface()
  press(0, 10, 'left', 'mouse')
  press(100, 110, 'left', 'mouse')
  gestures.down({ x: 0, width: WIDTH, pointerType: 'mouse', button: 2 })
  until(2000)
  expect(log).toEqual(['10 tap', '110 tap'])
})

test('a tap on the border between two thirds of the player counts as a tap in the middle', () => {
  expect([99, 100, 200, 201].map(x => gestureSide(x, 300))).toEqual(['back', 'center', 'center', 'forward'])
  expect(gestureSide(5, 0)).toBe('center')
})

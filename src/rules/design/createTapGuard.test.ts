import { createTapGuard, type Tap } from './createTapGuard'

const HERE = { x: 100, y: 100 }
const CLOSE_BY = { x: 120, y: 90 }
const ELSEWHERE = { x: 100, y: 300 }
const click = (at: number, repeats: boolean, movedAt = 0): Tap => ({
  ...HERE,
  at,
  mouse: { repeats, movedAt },
})

// The screen changes at 50 ms, after a first tap at 0 ms.
test.each([
  ['requested', 'ignores the second of two quick taps', { ...CLOSE_BY, at: 200 }, false],
  ['requested', 'accepts a quick tap elsewhere', { ...ELSEWHERE, at: 60 }, true],
  ['requested', 'ignores a second tap after 350 ms', { ...HERE, at: 350 }, false],
  ['requested', 'accepts a second tap after 450 ms', { ...HERE, at: 450 }, true],
  ['requested', 'ignores a second tap from before the change', { ...HERE, at: 40 }, false],
  ['requested', 'ignores the second click of a double click', click(200, true), false],
  ['requested', 'accepts two separate clicks', click(60, false), true],
  ['unprompted', 'ignores a tap anywhere within 400 ms', { ...ELSEWHERE, at: 400 }, false],
  ['unprompted', 'accepts a tap after 400 ms', { ...ELSEWHERE, at: 450 }, true],
  ['unprompted', 'ignores a click without moving the mouse first', click(60, false), false],
  ['unprompted', 'accepts a click after moving the mouse', click(60, false, 55), true],
  ['otherApp', 'ignores a second tap within a second', { ...HERE, at: 900 }, false],
  ['otherApp', 'accepts a quick tap elsewhere', { ...ELSEWHERE, at: 100 }, true],
] as const)('after a screen change with the cause "%s", the tap guard %s', (how, _, tap, isMeant) => {
  const guard = createTapGuard()
  guard.accept({ ...HERE, at: 0 })
  guard.changed(how, 50)
  expect(guard.accept(tap)).toBe(isMeant)
})

test.each([
  ['is ignored 50 ms after a slow page opens', 1050, false],
  ['is accepted 300 ms after a slow page opens', 1300, true],
])('a second tap in the same place %s', (_, at, isMeant) => {
  const guard = createTapGuard()
  guard.accept({ ...HERE, at: 0 })
  guard.changed('requested', 1000)
  expect(guard.accept({ ...HERE, at })).toBe(isMeant)
})

test('after a screen change, ignores quick taps where the viewer tapped before, but not elsewhere', () => {
  const guard = createTapGuard()
  guard.accept({ ...HERE, at: 0 })
  guard.changed('requested', 50)
  expect([100, 200].map(at => guard.accept({ ...HERE, at }))).toEqual([false, false])
  expect([210, 220].map(at => guard.accept({ ...ELSEWHERE, at }))).toEqual([true, true])
})

test('ignores taps for 400 ms after an unprompted change, even when something else changes meanwhile', () => {
  const guard = createTapGuard()
  guard.changed('unprompted', 0)
  guard.changed('requested', 50)
  expect([350, 450].map(at => guard.accept({ ...HERE, at }))).toEqual([false, true])
})

test('ignores a repeated tap while another app opens, even when something else changes meanwhile', () => {
  const guard = createTapGuard()
  guard.accept({ ...HERE, at: 0 })
  guard.changed('otherApp', 50)
  guard.changed('requested', 100)
  expect([900, 1100].map(at => guard.accept({ ...HERE, at }))).toEqual([false, true])
})

const on = (control: string, stays: boolean) => ({ control, isThere: () => stays })

// Each row is the second tap. The first tap was at 0 ms, and `changed` is not called.
test.each([
  [
    'ignores a quick tap on another button that slid under the finger',
    false,
    'next',
    { ...HERE, at: 300 },
    false,
  ],
  [
    'accepts a tap on another button in the same place after 450 ms',
    false,
    'next',
    { ...HERE, at: 450 },
    true,
  ],
  [
    'accepts a tap on another button close by while the first one is still there',
    true,
    'next',
    { ...CLOSE_BY, at: 100 },
    true,
  ],
  [
    'accepts a tap on another button elsewhere after the first one disappeared',
    false,
    'next',
    { ...ELSEWHERE, at: 100 },
    true,
  ],
  ['accepts a second tap on the same button after it moved', false, 'first', { ...HERE, at: 100 }, true],
])('after a tap on a button, the tap guard %s', (_, stays, control, tap, isMeant) => {
  const guard = createTapGuard()
  guard.accept({ ...HERE, at: 0, on: on('first', stays) })
  expect(guard.accept({ ...tap, on: on(control, true) })).toBe(isMeant)
})

test.each([
  ['is ignored 50 ms after the action of the first tap has ended and removed the button', 2050, false],
  ['is accepted 300 ms after the action of the first tap has ended', 2300, true],
])('a second tap %s', (_, at, isMeant) => {
  const guard = createTapGuard()
  guard.accept({ ...HERE, at: 0, on: on('first', false) })
  guard.answered(2000)
  expect(guard.accept({ ...HERE, at, on: on('next', true) })).toBe(isMeant)
})

import { createTapGuard, type Tap } from './createTapGuard'

const HERE = { x: 100, y: 100 }
const CLOSE_BY = { x: 120, y: 90 }
const ELSEWHERE = { x: 100, y: 300 }
const click = (at: number, repeats: boolean, movedAt = 0): Tap => ({
  ...HERE,
  at,
  mouse: { repeats, movedAt },
})

/** Something was tapped at 0 and has changed what lies there at 50. */
test.each([
  ['requested', 'the second tap of two', { ...CLOSE_BY, at: 200 }, false],
  ['requested', 'a tap elsewhere', { ...ELSEWHERE, at: 60 }, true],
  ['requested', 'a slow second tap', { ...HERE, at: 350 }, false],
  ['requested', 'a tap in the same place after a look', { ...HERE, at: 450 }, true],
  ['requested', 'a second tap from before the change, delivered late', { ...HERE, at: 40 }, false],
  ['requested', 'the second click of a double click', click(200, true), false],
  ['requested', 'two clicks in a row', click(60, false), true],
  ['unprompted', 'a tap that was on its way', { ...ELSEWHERE, at: 400 }, false],
  ['unprompted', 'a tap after a look', { ...ELSEWHERE, at: 450 }, true],
  ['unprompted', 'a mouse that was there before', click(60, false), false],
  ['unprompted', 'a mouse that went there', click(60, false, 55), true],
  ['otherApp', 'an impatient tap', { ...HERE, at: 900 }, false],
  ['otherApp', 'a tap elsewhere', { ...ELSEWHERE, at: 100 }, true],
] as const)('%s: %s', (how, _, tap, isMeant) => {
  const guard = createTapGuard()
  guard.isMeant({ ...HERE, at: 0 })
  guard.changed(how, 50)
  expect(guard.isMeant(tap)).toBe(isMeant)
})

test.each([
  ['just as a slow page comes at last', 1050, false],
  ['after a look', 1300, true],
])('an impatient second tap %s', (_, at, isMeant) => {
  const guard = createTapGuard()
  guard.isMeant({ ...HERE, at: 0 })
  guard.changed('requested', 1000)
  expect(guard.isMeant({ ...HERE, at })).toBe(isMeant)
})

test('on what is there now two quick taps are two, and a third of the old ones is none', () => {
  const guard = createTapGuard()
  guard.isMeant({ ...HERE, at: 0 })
  guard.changed('requested', 50)
  expect([100, 200].map(at => guard.isMeant({ ...HERE, at }))).toEqual([false, false])
  expect([210, 220].map(at => guard.isMeant({ ...ELSEWHERE, at }))).toEqual([true, true])
})

test('what came up by itself takes no tap before it was seen, whatever changes after it', () => {
  const guard = createTapGuard()
  guard.changed('unprompted', 0)
  guard.changed('requested', 50)
  expect([350, 450].map(at => guard.isMeant({ ...HERE, at }))).toEqual([false, true])
})

test('a second tap on what opens another app stays one until that can be there, whatever changes meanwhile', () => {
  const guard = createTapGuard()
  guard.isMeant({ ...HERE, at: 0 })
  guard.changed('otherApp', 50)
  guard.changed('requested', 100)
  expect([900, 1100].map(at => guard.isMeant({ ...HERE, at }))).toEqual([false, true])
})

const on = (control: string, stays: boolean) => ({ control, isThere: () => stays })

/** Something was tapped at 0, and nobody has told of a change. */
test.each([
  ['another button where the first one lay', false, 'next', { ...HERE, at: 300 }, false],
  ['the same after a look', false, 'next', { ...HERE, at: 450 }, true],
  ['another button a little further on, which was there', true, 'next', { ...CLOSE_BY, at: 100 }, true],
  ['another button elsewhere, which has come since', false, 'next', { ...ELSEWHERE, at: 100 }, true],
  ['the same button, which has moved', false, 'first', { ...HERE, at: 100 }, true],
])('%s', (_, stays, control, tap, isMeant) => {
  const guard = createTapGuard()
  guard.isMeant({ ...HERE, at: 0, on: on('first', stays) })
  expect(guard.isMeant({ ...tap, on: on(control, true) })).toBe(isMeant)
})

test.each([
  ['as the answer to the first takes its button away', 2050, false],
  ['after a look', 2300, true],
])('a second tap %s', (_, at, isMeant) => {
  const guard = createTapGuard()
  guard.isMeant({ ...HERE, at: 0, on: on('first', false) })
  guard.answered(2000)
  expect(guard.isMeant({ ...HERE, at, on: on('next', true) })).toBe(isMeant)
})

import { NEW_PROMPT, parsePromptState, pushPermission, shouldOfferFollow, shouldPrompt } from './pushPrompt'

test.each([
  ['granted', false, 'granted'],
  ['denied', true, 'undetermined'],
  ['denied', undefined, 'denied'],
  ['provisional', false, 'undetermined'],
  [undefined, undefined, 'undetermined'],
])(
  'the phone\'s status %s with canAskAgain %s gives the permission "%s"',
  (status, canAskAgain, permission) => {
    expect(pushPermission(status, canAskAgain)).toBe(permission)
  },
)

const WEEK = 604_800_000
const asked = (times: number) => ({ asked: times, lastAskedAt: 1000, done: false })

test.each([
  [NEW_PROMPT, 'granted', 0, true],
  [asked(2), 'undetermined', 999 + WEEK, false],
  [asked(2), 'undetermined', 1000 + WEEK, true],
  [asked(3), 'undetermined', 1000 + WEEK, false],
  [{ ...NEW_PROMPT, done: true }, 'undetermined', 0, false],
  [NEW_PROMPT, 'denied', 0, false],
] as const)(
  'after %j, with the permission "%s" at %i, the prompt is shown: %s',
  (state, permission, now, asks) => {
    expect(shouldPrompt(state, permission, now)).toBe(asks)
    expect(shouldPrompt(state, permission, now, true)).toBe(asks && permission !== 'granted')
  },
)

test('offers notifications after a follow only to signed-in viewers on a phone that was never asked', () => {
  expect(shouldOfferFollow(true, 'undetermined', NEW_PROMPT)).toBe(true)
  expect(shouldOfferFollow(false, 'undetermined', NEW_PROMPT)).toBe(false)
  expect(shouldOfferFollow(true, 'granted', NEW_PROMPT)).toBe(false)
  expect(shouldOfferFollow(true, 'undetermined', asked(1))).toBe(false)
  expect(shouldOfferFollow(true, 'undetermined', { ...NEW_PROMPT, done: true })).toBe(false)
  expect(shouldOfferFollow(true, 'undetermined', null)).toBe(false)
})

test('replaces a damaged stored state with a new one', () => {
  const state = { asked: -2, lastAskedAt: 5, done: true }
  expect(parsePromptState(JSON.stringify({ ...state, more: 1 }))).toEqual(state)
  const damaged = [
    null,
    '',
    '{',
    'null',
    '[]',
    '{"asked":1.5,"lastAskedAt":null,"done":false}',
    '{"asked":1,"done":false}',
  ]
  expect(damaged.map(parsePromptState)).toEqual(damaged.map(() => NEW_PROMPT))
})

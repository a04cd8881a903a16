import { finishSignUp, forgetSignUp, pendingSignUp, rememberSignUp } from './signUpMemory'

const MINUTE = 60_000

beforeEach(() => rememberSignUp('me@vorda.example', 'secret words', 0))
afterEach(forgetSignUp)

test.each([
  ['after 30 minutes, by the link', { now: 30 * MINUTE }, true],
  ['later than that', { now: 30 * MINUTE + 1 }, false],
  ['after 10 minutes, back in the app', { now: 10 * MINUTE, foreground: true }, true],
  ['later than that', { now: 10 * MINUTE + 1, foreground: true }, false],
])('signs in %s: %o', async (_, options, signsIn) => {
  const signIn = jest.fn(async () => true)
  expect(await finishSignUp(signIn, options)).toBe(signsIn)
  expect(signIn.mock.calls).toEqual(signsIn ? [['me@vorda.example', 'secret words']] : [])
})

test('a return that comes too late keeps the sign-up for the link', async () => {
  await finishSignUp(async () => true, { now: 11 * MINUTE, foreground: true })
  expect(pendingSignUp(29 * MINUTE)).toEqual({ email: 'me@vorda.example', password: 'secret words' })
  expect(pendingSignUp(31 * MINUTE)).toBeNull()
})

test('the link and a return to the app share one sign-in, and a failed one can be tried again', async () => {
  let fail = () => {}
  const signIn = jest.fn(
    () => new Promise<boolean>((_, reject) => (fail = () => reject(new Error('offline')))),
  )
  const both = [finishSignUp(signIn, { now: 0 }), finishSignUp(signIn, { now: 0, foreground: true })]
  fail()
  expect(await Promise.all(both)).toEqual([false, false])
  expect(signIn).toHaveBeenCalledTimes(1)

  const broken = () => {
    throw new Error('no client')
  }
  expect(await finishSignUp(broken, { now: 0 })).toBe(false)
  expect(await finishSignUp(async () => true, { now: 0 })).toBe(true)
})

import { finishSignUp, forgetSignUp, pendingSignUp, rememberSignUp } from './signUpMemory'

const MINUTE = 60_000

beforeEach(() => rememberSignUp('me@vorda.example', 'secret words', 0))
afterEach(forgetSignUp)

test.each([
  ['signs in through the link after 30 minutes', { now: 30 * MINUTE }, true],
  ["doesn't sign in through the link after more than 30 minutes", { now: 30 * MINUTE + 1 }, false],
  ['signs in on a return to the app after 10 minutes', { now: 10 * MINUTE, foreground: true }, true],
  [
    "doesn't sign in on a return to the app after more than 10 minutes",
    { now: 10 * MINUTE + 1, foreground: true },
    false,
  ],
])('%s', async (_, options, signsIn) => {
  const signIn = jest.fn(async () => true)
  expect(await finishSignUp(signIn, options)).toBe(signsIn)
  expect(signIn.mock.calls).toEqual(signsIn ? [['me@vorda.example', 'secret words']] : [])
})

test('the link in the email can sign in for 30 minutes, even if the viewer has returned to the app in between', async () => {
  await finishSignUp(async () => true, { now: 11 * MINUTE, foreground: true })
  expect(pendingSignUp(29 * MINUTE)).toEqual({ email: 'me@vorda.example', password: 'secret words' })
  expect(pendingSignUp(31 * MINUTE)).toBeNull()
})

test("signs in only once when the email's link and the return to the app both request it, and can retry after a failure", async () => {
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

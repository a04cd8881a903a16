/*
 * Runs the app's sign-in client against a running service and checks when a session starts,
 * survives or ends. A phone here is an auth client plus its storage: a second client over the same
 * storage acts as the restarted app, and separate memory stores act as separate devices. Who is
 * signed in is judged by asking the service with the client's cookie. The tests share the
 * service's accounts and depend on their order.
 */
import { authClient, createAppAuth, signOutWith, type AppAuth } from '@/client/auth'
import { nativeFetch } from '@/client/fetch'
import { createApiClient } from '@/client/http/createApiClient'
import { createAppSessionKeepAlive } from '@/client/session/createAppSessionKeepAlive'
import { createProviderSignIn } from '@/client/session/createProviderSignIn'
import type { Viewer } from '@/contract/viewer'
import { secureStore } from '@/platform/secureStore'
import { createMemoryStore } from '@/platform/secureStore/fake'
import { openService } from './openService'
import { openAuthSessionAsync } from './phone'

let service: Awaited<ReturnType<typeof openService>>
beforeAll(async () => void (service = await openService()))
afterAll(() => service.close())

const mina = { email: 'viewer@vorda.example', password: 'watch-it-all' }
/**
 * The first test registers this account and later ones sign in with it. The password reset test
 * replaces `password`, so the object must stay in step with the service.
 */
const person = { name: 'Sora', email: 'sora@vorda.example', password: 'one-more-episode' }

const phoneWith = (storage: typeof secureStore, fetch = nativeFetch) => ({
  origin: service.url,
  fetch,
  scheme: 'vorda-dev',
  storage,
})

/** Simulates a restart of the app. Only the data in `storage` remains. */
const restartApp = (storage: typeof secureStore) => createAppAuth(phoneWith(storage))

/** Returns a `fetch` that responds only after `open` is called. */
function createSlowFetch(answer: () => Promise<Response>) {
  // The empty functions are only placeholders. A promise runs its callback at once, so both names
  // hold the real resolvers before the function returns.
  let [open, reach] = [() => {}, () => {}]
  const opened = new Promise<void>(resolve => (open = resolve))
  const reached = new Promise<void>(resolve => (reach = resolve))
  const fetch = async () => {
    // Tells the test that the request is under way, so that it can change the session before the
    // response is let through.
    reach()
    await opened
    return answer()
  }
  return { fetch, reached, open }
}

function viewerOf(auth: AppAuth) {
  // The cookie is read from the auth client when headers are needed, so a sign-in or sign-out just
  // before the call counts. The answer is null when the service sees nobody signed in.
  const getHeaders = async () => ({ Cookie: await auth.getCookie() })
  return createApiClient({ origin: service.url, fetch: nativeFetch, getHeaders })<Viewer | null>('/api/me')
}

/** Opens the link in the newest e-mail. Returns the app link to which it redirects. */
async function followMail() {
  const [mail] = await (await fetch(`${service.url}/service/mails`)).json()
  // The redirect leads to an app link, which `fetch` cannot open. With `manual` it stops at the
  // redirect, and the target can be read from the `location` header.
  const answer = await fetch(mail.link, { redirect: 'manual' })
  return new URL(answer.headers.get('location') ?? '')
}

/** Chooses an account on the provider's page. Returns the app link to which it redirects. */
async function chooseAccount(code: string, phone: AppAuth): Promise<string> {
  // The sign-in runs unawaited in the test, so the browser may not be open yet. `lastCall` stays
  // undefined until the first call of the mock.
  while (!openAuthSessionAsync.mock.lastCall) await new Promise(resolve => setTimeout(resolve, 10))
  const [opened] = openAuthSessionAsync.mock.lastCall
  // Two addresses are nested: the one opened in the browser carries the provider's page as a
  // parameter, and that page carries the address to return to.
  const page = new URL(new URL(opened).searchParams.get('authorizationURL') ?? '')
  const back = new URL(page.searchParams.get('redirect_uri') ?? '')
  // Plays the provider's part. The test passes an e-mail address as `code` to select the account,
  // and `state` goes back unchanged, so that the answer can be matched to the sign-in that asked
  // for it.
  back.search = new URLSearchParams({ code, state: page.searchParams.get('state') ?? '' }).toString()
  const headers = { cookie: await phone.getCookie() }
  const answer = await fetch(back, { redirect: 'manual', headers })
  return answer.headers.get('location') ?? ''
}

test('a new account can sign in once its email is verified, and stays signed in after a restart', async () => {
  expect(await viewerOf(authClient)).toBeNull()
  const callbackURL = 'vorda-dev://auth-callback?returnTo=%2F'
  expect((await authClient.signUp.email({ ...person, callbackURL })).error).toBeNull()
  expect((await authClient.signIn.email(person)).error).toMatchObject({ code: 'EMAIL_NOT_VERIFIED' })
  expect(await viewerOf(authClient)).toBeNull()

  // The link back to the app must not contain a session token.
  expect((await followMail()).href).toBe(callbackURL)
  await authClient.signIn.email(person)
  // The new client shares nothing with `authClient` except the storage, so the session it finds
  // must have been stored there.
  const restarted = restartApp(secureStore)
  expect(await viewerOf(restarted)).toMatchObject({ name: 'Sora', email: person.email })

  await restarted.signOut()
  expect(await restarted.getCookie()).toBe('')
  expect(await viewerOf(restarted)).toBeNull()
})

test('signing in with Google succeeds even if Android ends the app while the browser is open', async () => {
  const store = createMemoryStore()
  const startWith = (address: string | null) =>
    createProviderSignIn({ store, links: { initial: async () => address }, now: Date.now })
  const phone = restartApp(store)
  const callbackURL = 'vorda-dev://auth-callback?returnTo=%2F'
  // Must not be awaited: the mocked browser session never resolves, just as when the app is ended
  // while the browser is open.
  void startWith(null).during('google', () => phone.signIn.social({ provider: 'google', callbackURL }))
  const address = await chooseAccount(mina.email, phone)

  // This start receives the link as its initial address. All it knows of the interrupted sign-in
  // is what `store` holds.
  expect(await startWith(address).finish()).toBe('google')
  expect(await viewerOf(restartApp(store))).toMatchObject({ email: mina.email })
  // Signing out first ensures that a session found below could only come from using the link
  // again.
  await restartApp(store).signOut()
  // The link works only once. Otherwise, anybody who is sent the link would be signed in to this account.
  expect(await startWith(address).finish()).toBeNull()
  expect(await viewerOf(restartApp(store))).toBeNull()
})

test('resetting the password by e-mail signs out the other devices', async () => {
  const other = restartApp(createMemoryStore())
  await other.signIn.email(person)
  await authClient.requestPasswordReset({
    email: person.email,
    redirectTo: 'vorda-dev://reset-password?returnTo=%2Faccount',
  })
  const { searchParams } = await followMail()
  expect(searchParams.get('returnTo')).toBe('/account')
  // Changes the shared account data too, because the tests that follow sign in with it.
  person.password = 'two-more-episodes'
  const token = searchParams.get('token') ?? ''
  await authClient.resetPassword({ newPassword: person.password, token })
  // `other` was never told of the reset and has its own storage, so it is the service that must
  // refuse its session.
  expect(await viewerOf(other)).toBeNull()
})

test('a sign-out without a connection fails and keeps the session', async () => {
  const store = createMemoryStore()
  const phone = restartApp(store)
  await phone.signIn.email(person)
  // Makes requests through the global `fetch` fail, including those of `viewerOf`, so it must be
  // restored before the session is checked.
  const line = jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('fetch failed'))
  const options = phoneWith(store)
  expect(await signOutWith(options)).toMatchObject({ error: { message: 'Network request failed' } })
  line.mockRestore()
  expect(await viewerOf(phone)).toMatchObject({ email: person.email })

  expect(await signOutWith(options)).toMatchObject({ error: null })
  expect(await viewerOf(phone)).toBeNull()
})

test('a sign-out succeeds even if its response is lost', async () => {
  const store = createMemoryStore()
  const phone = restartApp(store)
  await phone.signIn.email(person)
  const loseSignOut = async (...call: Parameters<typeof nativeFetch>) => {
    // The request is let through before the error is thrown, so the service has already handled
    // the sign-out when the app sees a failure. Other requests get their normal response.
    const answer = await nativeFetch(...call)
    if (String(call[0]).endsWith('/sign-out')) throw new TypeError('Network request failed')
    return answer
  }
  expect(await signOutWith(phoneWith(store, loseSignOut))).toMatchObject({ error: null })
  expect(await phone.getCookie()).toBe('')
})

test.each([
  ['fails', async () => Response.json({}, { status: 503 })],
  ['succeeds', async () => Response.json({ success: true })],
])(
  'a slow sign-out that finally %s does not sign out a viewer who has signed in meanwhile',
  async (_, answer) => {
    const store = createMemoryStore()
    const phone = restartApp(store)
    await phone.signIn.email(person)
    const { fetch, reached, open } = createSlowFetch(answer)
    const leaving = signOutWith(phoneWith(store, fetch))
    // Ensures that the sign-out has already sent its request when the next viewer signs in.
    // Without this wait, the two could run in the other order and the test would prove nothing.
    await reached
    await phone.signIn.email(mina)
    open()
    await leaving
    expect(await viewerOf(phone)).toMatchObject({ email: mina.email })
  },
)

test.each([
  ['renews', '; Max-Age=604800; Path=/'],
  ['ends', '; Max-Age=0; Path=/'],
])(
  "a late response that %s the previous viewer's session does not change the new viewer's session",
  async (_, attributes) => {
    const store = createMemoryStore()
    const phone = restartApp(store)
    await phone.signIn.email(person)
    // Turns the first viewer's cookie into a late `Set-Cookie` header. `Max-Age=604800` would keep
    // it for 7 days (7 × 86,400 seconds), and `Max-Age=0` would delete it. Neither may touch the
    // cookie that the second viewer has stored by then.
    const headers = { 'set-cookie': (await phone.getCookie()) + attributes }
    const { fetch, reached, open } = createSlowFetch(async () => Response.json(null, { headers }))
    // A second client over the same store asks for the session, so its late response competes with
    // the sign-in made through `phone`.
    const asking = createAppAuth(phoneWith(store, fetch)).getSession()
    await reached
    await phone.signIn.email(mina)
    open()
    await asking
    expect(await viewerOf(phone)).toMatchObject({ email: mina.email })
  },
)

test("reports a network error when a hotel's login page responds instead of the service, or nothing responds for 30 seconds", async () => {
  // The page arrives with status 200, so the status alone does not show that something other than
  // the service has responded.
  const page = async () => new Response('<title>Welcome to our hotel</title>')
  const password = { newPassword: 'three-more-episodes', token: 'any' }
  const inHotel = createAppAuth(phoneWith(createMemoryStore(), page))
  await expect(inHotel.resetPassword(password)).rejects.toThrow(/^Network/)

  jest.useFakeTimers()
  const unheard = createAppAuth(phoneWith(createMemoryStore(), () => new Promise(() => {})))
  // The error is caught before the clock moves. Otherwise the promise would reject while the
  // timers advance, with no handler attached yet.
  const signingIn = unheard.signIn.email(mina).catch((error: unknown) => error)
  await jest.advanceTimersByTimeAsync(30_000)
  // The tests that follow make real requests and need the real clock.
  jest.useRealTimers()
  expect(await signingIn).toMatchObject({ message: 'Network request timed out' })
})

test('signing in fails with a wrong password and succeeds with the right one', async () => {
  const refused = await authClient.signIn.email({ email: person.email, password: 'another-episode' })
  expect(refused.error).toMatchObject({ status: 401, code: 'INVALID_EMAIL_OR_PASSWORD' })
  expect(await viewerOf(authClient)).toBeNull()

  await authClient.signIn.email(person)
  expect(await viewerOf(authClient)).toMatchObject({ email: person.email })
})

test('the regular session check notices a session that was ended from another device', async () => {
  const [phone, other] = [restartApp(createMemoryStore()), restartApp(createMemoryStore())]
  await phone.signIn.email(person)
  await other.signIn.email(person)
  const onSignedOut = jest.fn()
  // Each check gets a new, empty store, so nothing recorded by the first check can influence the
  // second.
  const check = () =>
    createAppSessionKeepAlive({
      store: createMemoryStore(),
      getSession: () => phone.getSession(),
      onSignedOut,
    }).touch()

  await check()
  expect(onSignedOut).not.toHaveBeenCalled()
  // Ends the person's sessions except the one of `other`, which leaves `phone` holding a cookie
  // that the service no longer accepts.
  await other.revokeOtherSessions()
  await check()
  expect(onSignedOut).toHaveBeenCalledTimes(1)
})

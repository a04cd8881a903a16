import { authClient, createAppAuth, type AppAuth } from '@/client/auth'
import { nativeFetch } from '@/client/fetch'
import { createApiClient } from '@/client/http/createApiClient'
import { createAppKeepAlive } from '@/client/session/createAppKeepAlive'
import type { Viewer } from '@/contract/viewer'
import { secureStore } from '@/platform/secureStore'
import { createMemoryStore } from '@/platform/secureStore/fake'
import { openService } from './openService'

let service: Awaited<ReturnType<typeof openService>>
beforeAll(async () => void (service = await openService()))
afterAll(() => service.close())

const person = { name: 'Sora', email: 'sora@vorda.example', password: 'one-more-episode' }

/** The app as it is after a start: what is signed in lies in the store alone. */
const startedOn = (storage: typeof secureStore) =>
  createAppAuth({ origin: service.url, fetch: nativeFetch, scheme: 'vorda-dev', storage })

function viewerOf(auth: AppAuth) {
  const getHeaders = async () => ({ Cookie: await auth.getCookie() })
  return createApiClient({ origin: service.url, fetch: nativeFetch, getHeaders })<Viewer | null>('/api/me')
}

test('a session lasts from signing up until signing out, restarts included', async () => {
  expect(await viewerOf(authClient)).toBeNull()
  expect((await authClient.signUp.email(person)).error).toBeNull()
  expect(await viewerOf(authClient)).toMatchObject({ name: 'Sora', email: person.email })

  const restarted = startedOn(secureStore)
  expect(await viewerOf(restarted)).toMatchObject({ email: person.email })

  await restarted.signOut()
  expect(await restarted.getCookie()).toBe('')
  expect(await viewerOf(restarted)).toBeNull()
})

test('signing in takes the right password', async () => {
  const refused = await authClient.signIn.email({ email: person.email, password: 'another-episode' })
  expect(refused.error).toMatchObject({ status: 401, code: 'INVALID_EMAIL_OR_PASSWORD' })
  expect(await viewerOf(authClient)).toBeNull()

  await authClient.signIn.email(person)
  expect(await viewerOf(authClient)).toMatchObject({ email: person.email })
})

test('the keep-alive notices a session that was ended from another device', async () => {
  const [phone, other] = [startedOn(createMemoryStore()), startedOn(createMemoryStore())]
  await phone.signIn.email(person)
  await other.signIn.email(person)
  const onSignedOut = jest.fn()
  const check = () => createAppKeepAlive({ store: createMemoryStore(), auth: phone, onSignedOut }).touch()

  await check()
  expect(onSignedOut).not.toHaveBeenCalled()
  await other.revokeOtherSessions()
  await check()
  expect(onSignedOut).toHaveBeenCalledTimes(1)
})

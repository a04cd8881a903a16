import { createMemoryStore } from '@/platform/secureStore/fake'
import { createDevelopmentAccess } from '../session/developmentAccess'
import { createRewardDeviceIdSetter } from '../session/rewardDevice'
import { createAppFetch } from './createAppFetch'

const ORIGIN = 'https://api.vorda.example'
const DEVICE = 'a'.repeat(64)

/**
 * Creates the app's `fetch` on a phone. `received` are the "set-cookie" headers of the next responses, `sent`
 * the requests.
 */
function phone({ appVersion = '1.2.3', storage = createMemoryStore(), received = [] as string[] } = {}) {
  const sent: { target: string | Request; headers: Record<string, string> }[] = []
  const appFetch = createAppFetch({
    appVersion,
    developmentAccess: createDevelopmentAccess(storage),
    withRewardDevice: createRewardDeviceIdSetter(ORIGIN, async () => DEVICE),
    currentLocale: () => 'ko',
    send: async (target, init) => {
      sent.push({ target, headers: Object.fromEntries(new Headers(init.headers)) })
      const cookie = received.shift()
      return new Response('', { headers: cookie ? { 'set-cookie': cookie } : {} })
    },
  })
  return { appFetch, sent }
}

test("the app's own headers replace those of the caller", async () => {
  const { appFetch, sent } = phone()
  const headers = {
    'x-vorda-app-version': '9.9.9',
    'X-Vorda-Reward-Device': 'made up',
    Cookie: 'vorda_locale=en; session=1; vorda_locale=ja',
    accept: 'text/vtt',
  }
  await appFetch(new URL(`${ORIGIN}/api/me`), { headers })
  await appFetch('https://elsewhere.example/', { headers })
  await appFetch(new Request(`${ORIGIN}/api/me`, { headers: { accept: 'text/vtt' } }))

  const own = {
    accept: 'text/vtt',
    'x-vorda-app-version': '1.2.3',
    'x-vorda-reward-client': '1',
  }
  expect(sent[0]).toEqual({
    target: `${ORIGIN}/api/me`,
    headers: { ...own, 'x-vorda-reward-device': DEVICE, cookie: 'session=1; vorda_locale=ko' },
  })
  expect(sent[1]?.headers).toEqual({ ...own, cookie: 'session=1; vorda_locale=ko' })
  expect(sent[2]?.headers).toEqual({ ...own, 'x-vorda-reward-device': DEVICE, cookie: 'vorda_locale=ko' })
})

test('an invalid app version is not sent', async () => {
  const { appFetch, sent } = phone({ appVersion: '1.2' })
  await appFetch(`${ORIGIN}/api/me`)
  expect(sent[0]?.headers).not.toHaveProperty('x-vorda-app-version')
})

test('the cookie that grants access to a test server is kept, even after a restart', async () => {
  const storage = createMemoryStore()
  const received = [
    'a=1; Path=/, vorda_development_access=pass; Path=/; HttpOnly',
    'vorda_development_access=; Path=/',
  ]
  const { appFetch, sent } = phone({ storage, received })
  for (let call = 0; call < 3; call++)
    await appFetch(`${ORIGIN}/api/me`, { headers: { cookie: 'session=1' } })
  const restarted = phone({ storage })
  await restarted.appFetch(`${ORIGIN}/api/me`)

  const cookies = [...sent, ...restarted.sent].map(({ headers }) => headers.cookie)
  const withAccess = 'session=1; vorda_development_access=pass; vorda_locale=ko'
  expect(cookies).toEqual([
    'session=1; vorda_locale=ko',
    withAccess,
    withAccess,
    'vorda_development_access=pass; vorda_locale=ko',
  ])
})

test("when the phone's storage fails, the cookie for a test server is kept until the app is closed", async () => {
  const fails = () => Promise.reject(new Error('KeyChainException'))
  const storage = { ...createMemoryStore(), getItemAsync: fails, setItemAsync: fails }
  const { appFetch, sent } = phone({ storage, received: ['vorda_development_access=pass; Path=/'] })
  await appFetch(`${ORIGIN}/api/me`)
  await appFetch(`${ORIGIN}/api/me`)
  expect(sent[1]?.headers.cookie).toBe('vorda_development_access=pass; vorda_locale=ko')
})

import type { CatalogWorkCard } from '@/contract/catalog'
import type { Channel } from '@/contract/channels'
import { vordaEndpoints } from '@/contract/endpoints'
import { workArtwork } from '@/rules/catalog/workArtwork'
import { createService } from './createService'
import type { Handlers } from './operations/handler'
import { SAMPLE_ACCOUNTS } from './world/sampleAccounts'

const faults: unknown[] = []
const app = { serve: async () => {} }
const start = (port: number, handlers?: Handlers) =>
  createService({ port, app, handlers, onFault: fault => faults.push(fault) })

let service: Awaited<ReturnType<typeof start>>
beforeAll(async () => {
  service = await start(4600)
})
afterAll(() => service.close())

const call = async (path: string, init?: RequestInit) => {
  const answer = await fetch(service.url + path, init)
  return { status: answer.status, body: await answer.json() }
}

test.each([
  ['an unknown path', '/api/nothing', {}, 404, 'NOT_FOUND'],
  ['a path that cannot be decoded', '/api/works/%E0%A4%A', {}, 400, 'INPUT_INVALID'],
  ['a method that the path does not support', '/api/catalog', { method: 'DELETE' }, 405, 'NOT_FOUND'],
  ['a query that breaks the contract', '/api/catalog?limit=0', {}, 400, 'INPUT_INVALID'],
  ['comment translations without a language', '/api/beta/comment-translations', {}, 400, 'INPUT_INVALID'],
  ['a body that is not JSON', '/api/me', { method: 'PATCH', body: '{' }, 400, 'INPUT_INVALID'],
  [
    'a body that is too large',
    '/api/me',
    { method: 'PATCH', body: 'x'.repeat(2_000_000) },
    413,
    'REQUEST_TOO_LARGE',
  ],
  ['an operation without a handler', '/api/ready', {}, 501, 'API_UNAVAILABLE'],
])('refuses %s, with a status and an error code that fit the reason', async (_, path, init, status, code) => {
  expect(await call(path, init)).toMatchObject({ status, body: { error: { code } } })
})

test('responds with 404 to the URL of a media folder and keeps running', async () => {
  expect((await fetch(`${service.url}/media/videos`)).status).toBe(404)
  expect((await fetch(`${service.url}/media/videos/snow.mp4`)).status).toBe(200)
})

test('responds with status 500 and reports the fault when an operation returns invalid data', async () => {
  const other = await start(4600, { viewer: () => ({ id: 1 }) as never })
  expect(other.port).not.toBe(service.port)
  const answer = await fetch(`${other.url}/api/me`)
  expect([answer.status, await answer.json()]).toMatchObject([500, { error: { code: 'REQUEST_FAILED' } }])
  expect(String(faults)).toContain('viewer answers outside the contract')
  await other.close()
})

test('the sample data that guests and a creator can see fits the contract', async () => {
  faults.length = 0
  const creator = { headers: { cookie: await signIn('creator') } }
  const lists = vordaEndpoints.filter(({ method, path }) => method === 'GET' && !path.includes(':'))
  const { body } = await call('/api/catalog?limit=100')
  const works: CatalogWorkCard[] = body.data?.works ?? []
  const paths = works.flatMap(({ id, slug, channel }) => [
    `/api/works/${slug}`,
    `/api/creators/${channel.slug}`,
    ...['videos', 'specials', 'public-posts', 'public-comments'].map(part => `/api/beta/works/${id}/${part}`),
  ])
  await Promise.all([
    ...lists.flatMap(({ path }) => [call(path), call(path, creator)]),
    ...[...new Set(paths)].map(path => call(path)),
  ])
  expect(faults[0]).toBeUndefined()
})

test('sends guests a blurred poster for an adult series', async () => {
  const { body } = await call('/api/catalog?limit=100')
  const address = workArtwork(body.data.works.find((work: CatalogWorkCard) => work.ageLocked))
  const picture = await fetch(service.url + address)
  expect([address, picture.headers.get('content-type')]).toEqual([
    expect.stringMatching('/blur$'),
    'image/webp',
  ])
})

/** Returns the cookies of the sample account's session. */
async function signIn(role: (typeof SAMPLE_ACCOUNTS)[number]['role']) {
  const account = SAMPLE_ACCOUNTS.find(one => one.role === role)
  const headers = { 'content-type': 'application/json', origin: service.url }
  const body = JSON.stringify({ email: account?.email, password: account?.password })
  const answer = await fetch(`${service.url}/api/auth/sign-in/email`, { method: 'POST', headers, body })
  return answer.headers
    .getSetCookie()
    .map(text => text.split(';')[0])
    .join('; ')
}

test('a channel owner can add a member who has not signed in yet, but the last owner keeps this role', async () => {
  const headers = { cookie: await signIn('creator'), 'content-type': 'application/json' }
  const { body } = await call('/api/beta/channels', { headers })
  const { id } = body.data.find(({ role }: Channel) => role === 'OWNER')
  const members = `/api/beta/channels/${id}/members`
  const mina = JSON.stringify({ email: 'viewer@vorda.example', role: 'EDITOR' })
  expect(await call(members, { method: 'POST', headers, body: mina })).toMatchObject({ status: 200 })
  expect(await call(members, { headers })).toMatchObject({
    body: { data: [{ name: 'Mina' }, { name: 'Jun' }] },
  })
  const self = JSON.stringify({ email: 'creator@vorda.example', role: 'EDITOR' })
  expect(await call(members, { method: 'POST', headers, body: self })).toMatchObject({
    body: { error: { code: 'LAST_CHANNEL_OWNER' } },
  })
})

test("viewers see the translation of a channel's name, but its team sees the original", async () => {
  const headers = { cookie: await signIn('creator'), 'content-type': 'application/json' }
  const { body } = await call('/api/beta/channels', { headers })
  const { id, handle, name } = body.data.find(({ role }: Channel) => role === 'OWNER')
  const translations = { ja: { name: 'ちぐはぐ靴下', bio: '' } }
  const change = JSON.stringify({ handle, name, bio: 'Comedy', translations })
  const address = `/api/beta/channels/${id}`
  const japanese = { ...headers, cookie: `${headers.cookie}; vorda_locale=ja` }
  expect(await call(address, { method: 'PATCH', headers: japanese, body: change })).toMatchObject({
    body: { data: { name, translations } },
  })
  const readIn = (locale: string) =>
    call(`/api/creators/${handle}`, { headers: { cookie: `vorda_locale=${locale}` } })
  expect(await readIn('ja')).toMatchObject({ body: { data: { name: 'ちぐはぐ靴下', bio: 'Comedy' } } })
  expect(await readIn('pt')).toMatchObject({ body: { data: { name, bio: 'Comedy' } } })
})

test('a new account gets the language of its first request, and resetting the service signs the account out', async () => {
  const cookie = await signIn('viewer')
  const korean = { cookie: `${cookie}; vorda_locale=ko` }
  const mina = { name: 'Mina', uiLocale: 'ko' }
  expect(await call('/api/me', { headers: korean })).toMatchObject({ body: { data: mina } })

  await fetch(`${service.url}/service`, {
    method: 'POST',
    body: new URLSearchParams({ start: 'short-of-coins' }),
  })
  expect(await call('/api/me', { headers: { cookie } })).toMatchObject({ body: { data: null } })
})

import type { ApiCallOptions, ApiClientOptions } from './apiTypes'
import { ClientError } from './ClientError'
import { createApiClient } from './createApiClient'

const ORIGIN = 'https://api.vorda.example'
const UNAVAILABLE = 'The service is unavailable. Please try again.'

const json = (value: unknown, status = 200) => new Response(JSON.stringify(value), { status })

/** Creates a client whose service gives the same response to every request. `sent` lists the requests. */
function connected(answer: () => Promise<Response>, options: ApiClientOptions = {}) {
  const sent: { url: string; init: RequestInit; headers: Headers }[] = []
  const api = createApiClient({
    origin: `${ORIGIN}/`,
    fetch: (url, init) => {
      sent.push({ url, init, headers: new Headers(init.headers) })
      return answer()
    },
    ...options,
  })
  return { api, sent }
}

const failure = async (call: Promise<unknown>) => {
  const error: unknown = await call.then(
    () => null,
    (reason: unknown) => reason,
  )
  if (!(error instanceof ClientError)) throw new Error(`No ClientError, but ${String(error)}`)
  return error
}

const NOT_ALLOWED = 'This application address is not allowed.'
const UNKNOWN = 'Unknown application operation.'
const refusals: [path: string, options: ApiCallOptions, message: string][] = [
  ['/api', {}, NOT_ALLOWED],
  ['/apis/me', {}, NOT_ALLOWED],
  ['https://elsewhere.example/api/me', {}, NOT_ALLOWED],
  ['/api/catalog?q=a b', {}, NOT_ALLOWED],
  ['/api/catalog?q=a#b', {}, NOT_ALLOWED],
  ['/api/works\\..\\me', {}, NOT_ALLOWED],
  ['/api/works/../me', {}, NOT_ALLOWED],
  ['/api/works/%2E%2e', {}, NOT_ALLOWED],
  ['/api/works/a%2Fb', {}, NOT_ALLOWED],
  ['/api/nothing-here', {}, UNKNOWN],
  ['/api/assets/1', {}, UNKNOWN],
  ['/api/studio/assets/1/file', {}, UNKNOWN],
  ['/api/studio/internal/tasks/claim', { method: 'POST', body: {} }, UNKNOWN],
  ['/api/beta/public-channels?offset=1&offset=2', {}, 'Invalid application query.'],
  ['/api/uploads', { method: 'post', body: {} }, 'A multipart upload is required.'],
  ['/api/me', { method: 'patch', body: { locale: 'xx' } }, expect.stringContaining('Check the highlighted')],
]

test.each(refusals)('a call to %s is refused before anything is sent', async (path, options, message) => {
  const { api, sent } = connected(async () => json({ data: null }))
  const error = await failure(api(path, { ...options, signal: AbortSignal.abort() }))
  expect(error).toMatchObject({ message, status: 400 })
  expect(sent).toEqual([])
})

test('calls operations of the production studio, such as listing image jobs', async () => {
  const data = { jobs: [], nextCursor: null }
  const { api, sent } = connected(async () => json({ data }))
  expect(await api('/api/studio/images/jobs')).toEqual(data)
  expect(sent[0]?.url).toBe(`${ORIGIN}/api/studio/images/jobs`)
})

test('the error for an invalid body names the invalid field', async () => {
  const { api } = connected(async () => json({ data: null }))
  const error = await failure(api('/api/me', { method: 'PATCH', body: { locale: 'xx' } }))
  expect(error.issues).toEqual([expect.objectContaining({ path: ['locale'] })])
})

test("custom headers can't replace the headers that the API client sets", async () => {
  const { api, sent } = connected(async () => json({ data: null }), {
    commerceProfile: '3',
    features: ['signed-images', 'rich-notices-v1'],
    getHeaders: async () => ({ Cookie: 'a=1', 'content-type': 'text/plain', accept: '*/*' }),
  })
  await api('/api/me?fresh=1', { expectedViewer: 'mina' })
  await failure(api('/api/me', { method: 'patch', body: { locale: 'ko' } }))
  await failure(api('/api/uploads', { method: 'POST', body: new FormData() }))

  const [read, write, upload] = sent
  expect(read?.url).toBe(`${ORIGIN}/api/me?fresh=1`)
  expect(read?.init).toMatchObject({ method: 'GET', redirect: 'error', cache: 'no-store' })
  expect(Object.fromEntries(read?.headers ?? [])).toEqual({
    accept: 'application/json',
    'content-type': 'text/plain',
    cookie: 'a=1',
    'x-vorda-commerce-profile': '3',
    'x-vorda-features': 'signed-images,rich-notices-v1',
    'x-vorda-viewer': 'mina',
  })
  expect(write?.init).toMatchObject({ method: 'PATCH', body: '{"locale":"ko"}' })
  expect(write?.headers.get('content-type')).toBe('application/json')
  expect(upload?.headers.has('content-type')).toBe(false)
})

test('an app with an outdated commerce profile can call only operations that need no profile', async () => {
  const { api, sent } = connected(async () => json({ data: null }), { commerceProfile: '1' })
  await api('/api/me')
  expect(sent[0]?.headers.has('x-vorda-commerce-profile')).toBe(false)
  const body = { outcome: 'PAID' }
  const error = await failure(api('/api/beta/top-ups/1/simulate', { method: 'POST', body }))
  expect(error).toMatchObject({ code: 'INPUT_INVALID', message: 'Invalid application profile.' })
})

const refusal = { code: 'COINS_SHORT', message: 'Not enough coins.', fields: { coins: 'Add 20.' } }
const answers: [name: string, answer: Response, error: object][] = [
  ['a page of a proxy', new Response('<html>', { status: 403 }), { code: 'INVALID_RESPONSE', status: 403 }],
  ['an empty answer', new Response(null, { status: 204 }), { code: 'INVALID_RESPONSE', status: 204 }],
  ['a list', json([]), { code: 'INVALID_RESPONSE' }],
  ['no envelope', json({}), { code: 'INVALID_RESPONSE' }],
  ['data and error', json({ data: null, error: refusal }), { code: 'INVALID_RESPONSE' }],
  [
    'data outside the contract',
    json({ data: { id: 5 } }),
    { code: 'INVALID_RESPONSE', message: UNAVAILABLE },
  ],
  ['an error outside the contract', json({ error: { code: 'x' } }, 400), { code: 'INVALID_RESPONSE' }],
  ['data with a failing status', json({ data: null }, 404), { code: 'REQUEST_FAILED', status: 404 }],
  ['a refusal', json({ error: refusal }, 422), { ...refusal, status: 422 }],
  ['a refusal with status 200', json({ error: refusal }), { code: refusal.code, status: 200 }],
]

test.each(answers)('a call throws the matching error when the response is %s', async (_, answer, error) => {
  expect(await failure(connected(async () => answer).api('/api/me'))).toMatchObject(error)
})

test('the message of a server error is not shown', async () => {
  const error = await failure(connected(async () => json({ error: refusal }, 503)).api('/api/me'))
  expect(error).toMatchObject({ code: refusal.code, message: UNAVAILABLE, status: 503 })
  expect(error).not.toHaveProperty('fields')
})

describe('a call without a complete response throws an error', () => {
  const never = new Promise<never>(() => {})
  const endless = { status: 200, text: () => never }

  test('a call that takes too long throws a time-out error, even if the caller aborts it as well', async () => {
    const caller = new AbortController()
    const fetch = async (_: string, { signal }: RequestInit) => {
      signal?.addEventListener('abort', () => caller.abort())
      return endless
    }
    const api = createApiClient({ fetch, timeoutMs: 5 })
    expect(await failure(api('/api/me', { signal: caller.signal }))).toMatchObject({
      code: 'REQUEST_TIMEOUT',
      status: 0,
    })
  })

  test('an aborted call throws an error at once', async () => {
    const getHeaders = jest.fn(() => never)
    const caller = new AbortController()
    const api = createApiClient({ fetch: () => never, getHeaders })
    const waiting = failure(api('/api/me', { signal: caller.signal }))
    caller.abort()
    expect(await waiting).toMatchObject({ code: 'REQUEST_ABORTED', status: 0 })
    expect(await failure(api('/api/me', { signal: caller.signal }))).toMatchObject({
      code: 'REQUEST_ABORTED',
    })
    expect(getHeaders).toHaveBeenCalledTimes(1)
  })

  test('an exception thrown by `fetch` becomes a network error', async () => {
    const { api } = connected(() => Promise.reject(new TypeError('redirected')))
    expect(await failure(api('/api/me'))).toMatchObject({
      code: 'NETWORK_ERROR',
      status: 0,
      message: UNAVAILABLE,
    })
  })
})

test("a client with an invalid origin or time limit can't be created", async () => {
  for (const origin of [
    'api.vorda.example',
    'ftp://vorda.example',
    `${ORIGIN}/v1`,
    'https://me@vorda.example',
  ]) {
    expect(() => createApiClient({ origin })).toThrow('origin must be an HTTP(S) origin')
  }
  expect(() => createApiClient({ timeoutMs: 0 })).toThrow('timeoutMs must be positive')
  await expect(createApiClient()('/api/me', { timeoutMs: NaN })).rejects.toThrow('timeoutMs must be positive')
})

test('a development build logs which field of a response is wrong, but not its value', async () => {
  const environment = jest.replaceProperty(process.env, 'NODE_ENV', 'development')
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {})
  await failure(connected(async () => json({ data: { email: ['mina@vorda.example'] } })).api('/api/me'))
  // Two schemas are possible for `latestVideo`.
  const works = [{ latestVideo: { title: 5 } }]
  await failure(connected(async () => json({ data: { works } })).api('/api/catalog'))
  const log = warn.mock.calls.join()
  environment.restore()
  warn.mockRestore()
  expect(log).toMatch(/^GET \/api\/me \(viewer\): INVALID_RESPONSE, status 200, .*data\.email: /)
  expect(log).toContain('data.works.0.latestVideo.title: ')
  expect(log).not.toContain('mina')
})

import { createSubtitleLoader } from './createSubtitleLoader'

const ORIGIN = 'https://api.vorda.example'
const PATH = '/api/episodes/ep%2F1/subtitles/zh-Hant'
const VERSION = '0b9a3f0e-1111-2222-3333-444455556666'
const FILE = 'WEBVTT\n\n00:01.000 --> 00:02.000\nHello'

const answer = (type = 'text/vtt; charset=utf-8', status = 200, headers = {}) =>
  new Response(FILE, { status, headers: { 'content-type': type, ...headers } })

function setUp(respond: () => Promise<Response> = async () => answer()) {
  const fetch = jest.fn((_url: string, _init: RequestInit) => respond())
  const loader = createSubtitleLoader({
    apiOrigin: ORIGIN,
    scheme: 'vorda',
    sessionCookie: async () => 'session=1',
    fetch,
  })
  const canceler = new AbortController()
  const load = (url: string) =>
    loader.loadSubtitleCues({ language: 'zh-Hant', url }, 'ep/1', 'me', canceler.signal)
  return { fetch, load, canceler }
}

test.each([PATH, `${ORIGIN}${PATH}?v=${VERSION}`])(
  'sends the session when it loads subtitles from %s',
  async url => {
    const { fetch, load } = setUp()
    expect(await load(url)).toEqual([{ start: 1, end: 2, text: 'Hello' }])
    expect(fetch).toHaveBeenCalledWith(
      new URL(url, ORIGIN).href,
      expect.objectContaining({
        redirect: 'error',
        headers: expect.objectContaining({ Cookie: 'session=1', 'X-Vorda-Viewer': 'me' }),
      }),
    )
  },
)

test.each([
  `https://elsewhere.example${PATH}`,
  `https://me@api.vorda.example${PATH}`,
  `${PATH}/more`,
  `${PATH}#x`,
  `${PATH}?v=1`,
  `${PATH}?w=${VERSION}`,
  `${PATH}?v=${VERSION}&v=${VERSION}`,
])('refuses to load subtitles from %s, and sends no request there', async url => {
  const { fetch, load } = setUp()
  await expect(load(url)).rejects.toThrow('Invalid subtitle address.')
  expect(fetch).not.toHaveBeenCalled()
})

test.each([
  ['an HTML page', answer('text/html')],
  ['a partial response', answer('text/vtt', 206)],
  ['a file that is too large', answer('text/vtt', 200, { 'content-length': '2097153' })],
])('refuses %s in response to a subtitle request', async (_, response) => {
  await expect(setUp(async () => response).load(PATH)).rejects.toThrow('Subtitles could not be loaded.')
})

describe('a subtitle request can be canceled', () => {
  beforeEach(() => jest.useFakeTimers())
  afterEach(() => jest.useRealTimers())

  test.each([
    ['after 30 seconds', () => void jest.advanceTimersByTime(30_000)],
    ['when the viewer leaves', (canceler: AbortController) => canceler.abort()],
  ])('a subtitle request without a response is canceled %s', async (_, giveUp) => {
    const { fetch, load, canceler } = setUp(() => new Promise(() => {}))
    const loading = load(PATH)
    await jest.advanceTimersByTimeAsync(0)
    giveUp(canceler)
    await expect(loading).rejects.toThrow('Subtitle request canceled.')
    expect(fetch.mock.lastCall?.[1].signal?.aborted).toBe(true)
  })
})

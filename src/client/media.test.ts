import { endpoints } from '@/contract/endpoints'
import { createMediaResolver } from './media'

const ORIGIN = 'http://localhost:4400'

function openMedia(apiOrigin: string | null = ORIGIN) {
  const sessionCookie = jest.fn(async () => 'session=s1')
  let locale: 'en' | 'ko' = 'en'
  const media = createMediaResolver({
    apiOrigin,
    scheme: 'vorda',
    sessionCookie,
    cookieHeaders: async cookie => `${cookie}; vorda_development_access=a1`,
    currentLocale: () => locale,
  })
  return { ...media, sessionCookie, pick: (next: 'en' | 'ko') => void (locale = next) }
}

test.each([
  ['/media/a.webp', `${ORIGIN}/media/a.webp`],
  [`${ORIGIN}/media/a.webp`, `${ORIGIN}/media/a.webp`],
  ['https://cdn.vorda.test/a.webp', 'https://cdn.vorda.test/a.webp'],
  ['http://cdn.vorda.test/a.webp', 'Unsupported media URL.'],
  ['file:///data/secrets', 'Unsupported media URL.'],
  ['//cdn.vorda.test/a.webp', 'Invalid URL'],
])('the media address "%s" results in "%s"', (value, expected) => {
  const { mediaUrl } = openMedia()
  const outcome = () => {
    try {
      return mediaUrl(value)
    } catch (error) {
      return error instanceof Error ? error.message : error
    }
  }
  expect(outcome()).toContain(expected)
})

test('only media on the service itself are loaded with the session cookie', async () => {
  const { resolveMediaSource, apiMediaSource } = openMedia()
  const elsewhere = 'https://stream.vorda.test/a.m3u8'
  expect(await resolveMediaSource(elsewhere, 'MUX')).toEqual({ uri: elsewhere, contentType: 'hls' })
  await expect(apiMediaSource(elsewhere, null, 'en')).rejects.toThrow(
    'Unsupported authenticated media origin.',
  )
  expect(await apiMediaSource(`${ORIGIN}/media/a.mp4`, 'S3', 'ko', 'mina')).toEqual({
    uri: `${ORIGIN}/media/a.mp4`,
    headers: {
      Cookie: 'session=s1; vorda_development_access=a1; vorda_locale=ko',
      'expo-origin': 'vorda://',
      'X-Vorda-Viewer': 'mina',
    },
  })
})

test('sends the session cookie to every operation that returns a file, and to no other address of the service', async () => {
  const { isServiceMedia, resolveMediaSource } = openMedia()
  const addressOf = (path: string) => ORIGIN + path.replace(/:\w+/g, 'a1')
  const reads = endpoints.filter(({ method }) => method === 'GET')
  const withSession = reads.filter(({ path }) => isServiceMedia(addressOf(path)))
  expect(withSession).toEqual(reads.filter(({ transport }) => transport === 'bytes'))

  const redirect = `${ORIGIN}/api/auth/expo-authorization-proxy?authorizationURL=https://evil.example`
  expect(await resolveMediaSource(redirect)).toEqual({ uri: redirect })
})

test('reads the session from storage only once for pictures that load at the same time', async () => {
  const { apiMediaSource, sessionCookie } = openMedia()
  const picture = (name: string) => apiMediaSource(`${ORIGIN}/media/${name}`, null, 'en')
  await Promise.all(['a', 'b', 'c'].map(picture))
  expect(sessionCookie).toHaveBeenCalledTimes(1)
  await picture('d')
  expect(sessionCookie).toHaveBeenCalledTimes(2)
})

test("preparing a video's source fails if the app's language changes in the meantime", async () => {
  const { resolveMediaSource, sessionCookie, pick } = openMedia()
  sessionCookie.mockImplementation(async () => {
    pick('ko')
    return ''
  })
  await expect(resolveMediaSource('/media/a.mp4')).rejects.toThrow('SESSION_CHANGED')
})

import type { MediaSourceKind } from '@/contract/envelope'
import type { UiLocale } from '@/copy/locales'
import { nativeScheme, publicConfig } from './config'
import { cookieHeaders } from './fetch'
import { currentLocale, withLocaleCookie } from './locale'
import { sessionCookies } from './sessionCookies'

/** What the image and video components load. */
export interface MediaSource {
  uri: string
  headers?: Readonly<Record<string, string>>
  contentType?: 'hls'
}

/** Null for images. */
export type MediaKind = MediaSourceKind | null | undefined

const NO_HEADERS = Object.freeze({})

/**
 * Paths on the service that return pictures, videos and subtitles. Only requests for these contain the
 * session cookie. Any other path could redirect to a foreign host, and Android would send the cookie there,
 * too.
 */
const MEDIA_PATHS = [
  'media/[\\w./-]+',
  'api/assets/[\\w.-]+(/blur)?',
  'api/(beta|studio)/assets/[\\w.-]+/(file|poster|thumbnail)',
  'api/beta/(channel|profile)-images/[\\w.-]+',
  'api/beta/channel-posts/[\\w.-]+/share-image',
  'api/(episodes|beta/videos)/[\\w.-]+/(stream|(subtitles|captions)/[\\w.-]+)',
  'api/cast/subtitles/[\\w.-]+',
]
const MEDIA_PATH = new RegExp(`^/(${MEDIA_PATHS.join('|')})$`)

export const mediaSource = (
  uri: string,
  kind?: MediaKind,
  headers?: MediaSource['headers'],
): MediaSource => ({
  uri,
  ...(headers && { headers }),
  ...(kind === 'MUX' && { contentType: 'hls' }),
})

/** An image component reloads when `headers` is a new object, so all sources without headers share one. */
export const imageSources = (source: MediaSource) => [{ ...source, headers: source.headers ?? NO_HEADERS }]

interface MediaServices {
  apiOrigin: string | null
  scheme: string
  sessionCookie(): Promise<string>
  /** Adds the cookie that grants this device access to a test server. */
  cookieHeaders(cookie: string): Promise<string>
  currentLocale(): UiLocale
}

/** Turns media URLs from the service into sources. Only URLs of the service itself get the session cookie. */
export function createMediaResolver(services: MediaServices) {
  const { apiOrigin, scheme, sessionCookie } = services
  // Pictures that load at the same time share this promise, because reading the session from the secure store
  // is slow.
  let pendingCookies: Promise<string> | null = null

  function cookies(): Promise<string> {
    const read = async () => services.cookieHeaders(await sessionCookie())
    const clearPending = () => void (pendingCookies = null)
    if (!pendingCookies) {
      pendingCookies = read()
      pendingCookies.then(clearPending, clearPending)
    }
    return pendingCookies
  }

  function isServiceMedia(url: string) {
    const { origin, pathname } = new URL(url)
    return apiOrigin !== null && origin === apiOrigin && MEDIA_PATH.test(pathname)
  }

  function mediaUrl(value: string): string {
    const isPath = value.startsWith('/') && !value.startsWith('//')
    if (isPath && !apiOrigin) throw new Error('API origin is not configured.')
    const url = isPath && apiOrigin ? new URL(value, apiOrigin) : new URL(value)
    const isServiceHttp = url.protocol === 'http:' && url.origin === apiOrigin
    if (url.protocol !== 'https:' && !isServiceHttp) throw new Error('Unsupported media URL.')
    return url.href
  }

  async function apiMediaSource(
    url: string,
    kind: MediaKind,
    locale: UiLocale,
    viewerId?: string | null,
  ): Promise<MediaSource> {
    if (!isServiceMedia(url)) throw new Error('Unsupported authenticated media origin.')
    return mediaSource(url, kind, {
      Cookie: withLocaleCookie(await cookies(), locale),
      // Replaces the `Origin` header, which only browsers send.
      'expo-origin': `${scheme}://`,
      ...(viewerId && { 'X-Vorda-Viewer': viewerId }),
    })
  }

  return {
    isServiceMedia,
    /** Returns the absolute URL. Throws unless it uses https or the service's own origin. */
    mediaUrl,
    apiMediaSource,
    /** For use outside components, such as for a video that is loaded in advance. */
    async resolveMediaSource(value: string, kind?: MediaKind): Promise<MediaSource> {
      const url = mediaUrl(value)
      if (!isServiceMedia(url)) return mediaSource(url, kind)
      const locale = services.currentLocale()
      const source = await apiMediaSource(url, kind, locale)
      // The cookie in `source` still contains the former language. The caller treats all errors alike, so the
      // text of this one doesn't matter.
      if (services.currentLocale() !== locale) throw new Error('SESSION_CHANGED')
      return source
    },
  }
}

export const media = createMediaResolver({
  apiOrigin: publicConfig.apiOrigin,
  scheme: nativeScheme,
  sessionCookie: sessionCookies,
  cookieHeaders,
  currentLocale,
})

export const { mediaUrl, resolveMediaSource, apiMediaSource } = media

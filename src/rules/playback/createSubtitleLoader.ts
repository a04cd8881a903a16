import type { PlaybackSubtitle } from '@/contract/works'
import { parseSubtitleVtt, SUBTITLE_SIZE_LIMIT, type SubtitleCue } from './parseSubtitleVtt'

const TIME_LIMIT_MS = 30_000
const UUID = /^[\da-f]{8}(?:-[\da-f]{4}){3}-[\da-f]{12}$/i

/** What the loader needs from the app's API client. */
type SubtitleServices = Readonly<{
  apiOrigin: string | null
  /** The URL scheme that opens this app. Requests send it in the `expo-origin` header. */
  scheme: string
  sessionCookie: () => Promise<string>
  fetch: (url: string, init: RequestInit) => Promise<Response>
}>

type Track = Pick<PlaybackSubtitle, 'language' | 'url'>
type ViewerId = string | null | undefined

/**
 * Returns the full URL of a subtitle track. Throws if `url` is not the service's own URL for this track,
 * because the request sends the viewer's session cookie.
 */
function trackAddress(url: string, apiOrigin: string, path: string): string {
  const address = new URL(url, apiOrigin)
  const query = [...address.searchParams]
  const isPlain = query.length === 0 && !address.search
  const isVersioned = query.length === 1 && query.every(([name, value]) => name === 'v' && UUID.test(value))
  const isTrack =
    address.origin === apiOrigin &&
    address.pathname === path &&
    !(address.username || address.password || address.hash) &&
    (isPlain || isVersioned)
  if (!isTrack) throw new Error('Invalid subtitle address.')
  return address.href
}

/**
 * Runs `work` with a signal that aborts when `signal` does, or after the time limit. The returned promise
 * then rejects at once.
 */
async function withTimeLimit<Result>(signal: AbortSignal, work: (signal: AbortSignal) => Promise<Result>) {
  const controller = new AbortController()
  const cancel = () => controller.abort()
  const cancellation = new Promise<never>((_, reject) => {
    controller.signal.addEventListener('abort', () => reject(new Error('Subtitle request canceled.')))
  })
  signal.addEventListener('abort', cancel)
  const timer = setTimeout(cancel, TIME_LIMIT_MS)
  if (signal.aborted) cancel()
  try {
    return await Promise.race([cancellation, work(controller.signal)])
  } finally {
    clearTimeout(timer)
    signal.removeEventListener('abort', cancel)
  }
}

function isSubtitleFile({ ok, status, headers }: Response): boolean {
  const type = headers.get('content-type') ?? ''
  const length = Number(headers.get('content-length') ?? 0)
  return ok && status === 200 && /^text\/vtt/i.test(type) && !(length > SUBTITLE_SIZE_LIMIT)
}

const createLoadError = ({ status }: Response) =>
  Object.assign(new Error('Subtitles could not be loaded.'), { status })

/** Downloads the subtitles of episodes, specials and trailers. */
export function createSubtitleLoader({ apiOrigin, scheme, sessionCookie, fetch }: SubtitleServices) {
  /** `tracksPath` is the service's path of the video's subtitles. The language of `track` is added to it. */
  async function download(track: Track, tracksPath: string, viewerId: ViewerId, signal: AbortSignal) {
    if (!apiOrigin) throw new Error('API origin is not configured.')
    const address = trackAddress(track.url, apiOrigin, `${tracksPath}/${encodeURIComponent(track.language)}`)
    const text = await withTimeLimit(signal, async limitedSignal => {
      const cookie = await sessionCookie()
      if (limitedSignal.aborted) return '' // the promise has been rejected already
      const response = await fetch(address, {
        method: 'GET',
        cache: 'no-store',
        redirect: 'error',
        signal: limitedSignal,
        headers: {
          Accept: 'text/vtt',
          'Cache-Control': 'no-store',
          Cookie: cookie,
          // Replaces the `Origin` header, which only browsers send.
          'expo-origin': `${scheme}://`,
          ...(viewerId && { 'X-Vorda-Viewer': viewerId }),
        },
      })
      if (!isSubtitleFile(response)) throw createLoadError(response)
      return response.text()
    })
    return parseSubtitleVtt(text)
  }

  return {
    loadSubtitleCues: (
      track: Track,
      episodeId: string,
      viewerId: ViewerId,
      signal: AbortSignal,
    ): Promise<SubtitleCue[]> =>
      download(track, `/api/episodes/${encodeURIComponent(episodeId)}/subtitles`, viewerId, signal),

    loadSpecialSubtitleCues: (
      track: Track,
      videoId: string,
      viewerId: ViewerId,
      signal: AbortSignal,
    ): Promise<SubtitleCue[]> =>
      download(track, `/api/beta/videos/${encodeURIComponent(videoId)}/captions`, viewerId, signal),
  }
}

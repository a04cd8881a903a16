import { decodedUrlPart, parsedUrl } from '@/rules/parsedUrl'

/** What plays automatically once the viewer has proved their age. */
export type PlaybackTarget = Readonly<{ kind: 'episode' | 'video'; id: string }>

/** Only used to resolve paths; no request is sent there. */
const PLACEHOLDER_ORIGIN = 'https://app.invalid'

function decodedId(segment: string): string | null {
  const id = decodedUrlPart(segment)
  return id !== null && /^[\w-]{1,200}$/.test(id) ? id : null
}

/**
 * Returns the episode or video that a path opens. Null for other paths, and for paths that a URL parser would
 * change, such as `/a/../watch/e1`.
 */
export function verificationPlaybackTarget(path: string): PlaybackTarget | null {
  if (!path.startsWith('/') || path.startsWith('//')) return null
  const url = parsedUrl(path, PLACEHOLDER_ORIGIN)
  if (url?.origin !== PLACEHOLDER_ORIGIN || url.pathname !== path.split(/[?#]/, 1)[0]) return null
  const [, video, segment] = /^\/watch\/(video\/)?([^/]+)\/?$/.exec(url.pathname) ?? []
  const id = segment === undefined ? null : decodedId(segment)
  return id === null ? null : { kind: video ? 'video' : 'episode', id }
}

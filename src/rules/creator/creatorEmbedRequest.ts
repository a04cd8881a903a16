import { parsedUrl } from '@/rules/parsedUrl'
import { isSafeViewerId } from './creatorBootstrapHeaders'
import { creatorEmbedPath, creatorEmbedPublicPath } from './creatorEmbedPath'

const LOOPBACK = ['127.0.0.1', 'localhost', '[::1]']

/**
 * Returns the origin if `value` is an HTTPS address without a path, query or user name. Otherwise returns
 * null. `allowLoopback` also accepts HTTP on this computer, for tests.
 */
export function creatorEmbedOrigin(value: unknown, allowLoopback = false): string | null {
  const url = typeof value === 'string' ? parsedUrl(value) : null
  if (!url || url.username || url.password || url.pathname !== '/' || url.search || url.hash) return null
  const isTrusted =
    url.protocol === 'https:' ||
    (url.protocol === 'http:' && allowLoopback && LOOPBACK.includes(url.hostname))
  return isTrusted ? url.origin : null
}

interface EmbedRequest {
  origin: unknown
  path: unknown
  /** Null for a guest. */
  viewerId: string | null
  allowLoopback?: boolean
}

/** Returns the first request of a web session inside the app, or null when it isn't allowed. */
export function creatorEmbedRequest({ origin, path, viewerId, allowLoopback = false }: EmbedRequest) {
  const siteOrigin = creatorEmbedOrigin(origin, allowLoopback)
  const isGuest = viewerId === null
  const allowedPath = isGuest ? creatorEmbedPublicPath(path) : creatorEmbedPath(path)
  if (siteOrigin === null || allowedPath === null || !isSafeViewerId(viewerId)) return null
  const uri = `${siteOrigin}/api/app-session?next=${encodeURIComponent(allowedPath)}${isGuest ? '&public=1' : ''}`
  return { uri, viewerId }
}

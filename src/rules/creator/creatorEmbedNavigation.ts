import { parsedUrl } from '@/rules/parsedUrl'
import { creatorEmbedPath } from './creatorEmbedPath'

type CreatorNavigation = { kind: 'internal'; path: string } | { kind: 'external'; url: string }

/**
 * Returns where a navigation in the web view goes: to a creator page or another site. Null when it isn't
 * allowed.
 */
export function creatorEmbedNavigation(address: string, origin: string): CreatorNavigation | null {
  const url = parsedUrl(address)
  if (!url || url.username || url.password) return null
  if (url.origin !== origin) return url.protocol === 'https:' ? { kind: 'external', url: url.href } : null
  if (url.pathname === '/api/app-session') return { kind: 'internal', path: url.pathname + url.search }
  const path = creatorEmbedPath(url.pathname + url.search + url.hash)
  return path === null ? null : { kind: 'internal', path }
}

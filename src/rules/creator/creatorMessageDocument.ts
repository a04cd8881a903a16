import { parsedUrl } from '@/rules/parsedUrl'
import { creatorEmbedPath } from './creatorEmbedPath'

interface MessageSource {
  messageUrl: string
  origin: string
  lastTopUrl: string
  platform: string
}

const pathOf = (url: URL) => url.pathname + url.search + url.hash

/** Whether a message comes from a page that the web view may show. */
export function creatorMessageDocument({ messageUrl, origin, lastTopUrl, platform }: MessageSource): boolean {
  const page = parsedUrl(messageUrl)
  const top = parsedUrl(lastTopUrl)
  if (!page || !top || page.origin !== origin || page.username || page.password) return false
  if (creatorEmbedPath(pathOf(page)) !== null) return true
  // Android may report only the origin, so the page that was loaded last is checked instead.
  const hasOnlyOrigin = platform === 'android' && pathOf(page) === '/'
  return hasOnlyOrigin && top.origin === origin && creatorEmbedPath(pathOf(top)) !== null
}

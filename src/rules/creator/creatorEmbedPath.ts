import { isUiLocale } from '@/copy/locales'
import { parsedUrl } from '@/rules/parsedUrl'

/** Only used to resolve paths; no request is sent there. */
const PLACEHOLDER_ORIGIN = 'https://embed.invalid'

/** A path from the root, without backslashes and control characters. */
const ROOTED = /^\/(?!\/)[\u0020-\u005b\u005d-\u007e\u0080-\uffff]*$/

/**
 * Matches "." and ".." in a path, also when they are escaped. Checks the text as written, because parsing it
 * as a URL would resolve them.
 */
const PATH_TRAVERSAL = /\/\.{1,2}(?:\/|$)|%(?:2e|2f|5c)/i

const CREATOR_PAGE =
  /^\/(?:creator-center(?:\/[\w-]+)*|creators\/partners(?:\/sns)?|preview\/posts|preview\/works\/[\w-]+)\/?$/

const PUBLIC_PAGE = /^\/(?:[A-Za-z-]+\/)?creators\/partners(?:\/sns)?\/?(?:[?#]|$)/

function withoutLocale(path: string): string {
  const [, first = '', ...rest] = path.split('/')
  return isUiLocale(first) ? `/${rest.join('/')}` : path
}

/** Returns the path if it is a creator page that may be shown inside the app, otherwise null. */
export function creatorEmbedPath(value: unknown): string | null {
  if (typeof value !== 'string' || value.length > 4096 || !ROOTED.test(value)) return null
  const [path = ''] = value.split(/[?#]/, 1)
  if (PATH_TRAVERSAL.test(path)) return null
  const url = parsedUrl(value, PLACEHOLDER_ORIGIN)
  if (url?.origin !== PLACEHOLDER_ORIGIN || url.searchParams.get('view') === 'staff') return null
  return CREATOR_PAGE.test(withoutLocale(url.pathname)) ? url.pathname + url.search + url.hash : null
}

/** Like `creatorEmbedPath`, but only for the pages that guests may see. */
export function creatorEmbedPublicPath(value: unknown): string | null {
  const path = creatorEmbedPath(value)
  return path !== null && PUBLIC_PAGE.test(path) ? path : null
}

import { isUiLocale } from '@/copy/locales'
import { parsedUrl } from '@/rules/parsedUrl'

/** Paths are resolved against it; no request ever goes there. */
const PLACEHOLDER_ORIGIN = 'https://embed.invalid'

/** A path from the root, without backslashes and control characters. */
const ROOTED = /^\/(?!\/)[\u0020-\u005b\u005d-\u007e\u0080-\uffff]*$/

/** Parsing removes steps to another folder, escaped ones too, so they are looked for in the text as written. */
const DETOUR = /\/\.{1,2}(?:\/|$)|%(?:2e|2f|5c)/i

const CREATOR_PAGE =
  /^\/(?:creator-center(?:\/[\w-]+)*|creators\/partners(?:\/sns)?|preview\/posts|preview\/works\/[\w-]+)\/?$/

const PUBLIC_PAGE = /^\/(?:[A-Za-z-]+\/)?creators\/partners(?:\/sns)?\/?(?:[?#]|$)/

function withoutLocale(path: string): string {
  const [, first = '', ...rest] = path.split('/')
  return isUiLocale(first) ? `/${rest.join('/')}` : path
}

/** The address of a creator page that may be shown inside the app, or null for every other. */
export function creatorEmbedPath(value: unknown): string | null {
  if (typeof value !== 'string' || value.length > 4096 || !ROOTED.test(value)) return null
  const [path = ''] = value.split(/[?#]/, 1)
  if (DETOUR.test(path)) return null
  const url = parsedUrl(value, PLACEHOLDER_ORIGIN)
  if (url?.origin !== PLACEHOLDER_ORIGIN || url.searchParams.get('view') === 'staff') return null
  return CREATOR_PAGE.test(withoutLocale(url.pathname)) ? url.pathname + url.search + url.hash : null
}

/** The same for the pages that guests may see. */
export function creatorEmbedPublicPath(value: unknown): string | null {
  const path = creatorEmbedPath(value)
  return path !== null && PUBLIC_PAGE.test(path) ? path : null
}

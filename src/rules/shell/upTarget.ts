import { safeInternalPath } from './safeInternalPath'

/** Path that opens the home tab with the catalog of series, which can be filtered by genre. */
export const HOME_GENRE_PATH = '/?view=genre'

const TOP_LEVEL_PATHS = new Set(['/', '/library', '/clips', '/my', '/notifications'])

/** Pages that are ignored in a `back` parameter, such as sign-in. */
const NO_BACK_TARGET =
  /^\/(?:watch|sign-in|sign-up|verify-age|auth-callback|forgot-password|reset-password|api)(?:[/?#]|$)/
const NO_OPENER = /^\/(?:sign-in|sign-up|auth-callback|forgot-password|reset-password|api)(?:[/?#]|$)/

type Path = string | null | undefined

/** Query parameters of the current page. */
type PageParams = Readonly<{ get: (name: string) => string | null }>

const allowedPath = (value: Path, refusedPaths: RegExp): string | null => {
  const path = safeInternalPath(value, '')
  return path && !refusedPaths.test(path) ? path : null
}

/** Returns the path in a `back` parameter, or null when the back button may not open it. */
export const backParam = (value: Path): string | null => allowedPath(value, NO_BACK_TARGET)

const openerPlace = (value: Path): string | null => allowedPath(value, NO_OPENER)

export function withBack(href: string, back: Path): string {
  const path = backParam(back)
  return path ? `${href}${href.includes('?') ? '&' : '?'}back=${encodeURIComponent(path)}` : href
}

/** A path without its query and fragment. */
export const withoutQuery = (path: string): string => path.split(/[?#]/, 1)[0] || '/'

type ParentRule = Readonly<{
  pattern: RegExp
  parent: (segment: string, params: PageParams) => string
  /** True when the back button always opens the parent, wherever the page was opened from. */
  fixed?: true
}>

/** The parent of each page. The first row whose `pattern` matches the path applies. */
const PARENT_RULES: readonly ParentRule[] = [
  { pattern: /^\/(?:work|works|creator)\/[^/]+$/, parent: () => '/' },
  {
    pattern: /^\/clips\/([^/]+)$/,
    parent: (work, params) => (params.get('clip') ? `/work/${work}` : '/'),
  },
  {
    pattern: /^\/channels$/,
    parent: (_, params) => {
      const sort = params.get('sort')
      return `/?view=channels${sort ? `&sort=${encodeURIComponent(sort)}` : ''}`
    },
  },
  { pattern: /^\/(?:coins|purchases|support|notices|notification-inbox)(?:\/.*)?$/, parent: () => '/my' },
  { pattern: /^\/account$/, parent: () => '/my', fixed: true },
  { pattern: /^\/account\/.+$/, parent: () => '/account', fixed: true },
  { pattern: /^\/(?:blocked-users|top-ups)(?:\/.*)?$/, parent: () => '/account', fixed: true },
]

const NO_PARAMS: PageParams = { get: () => null }

/**
 * Returns the page that the back button opens, or null on a top-level page. Unless the parent is fixed, the
 * `back` parameter comes first, then `opener` (the page below), then the parent.
 */
export function upTarget(
  path: string,
  params: PageParams = NO_PARAMS,
  opener?: string | null,
): string | null {
  const pathname = withoutQuery(path)
  if (TOP_LEVEL_PATHS.has(pathname)) return null
  const rule = PARENT_RULES.find(({ pattern }) => pattern.test(pathname))
  const parent = rule?.parent(rule.pattern.exec(pathname)?.[1] ?? '', params) ?? '/'
  if (rule?.fixed) return parent
  const openerPath = opener && withoutQuery(opener) !== pathname ? openerPlace(opener) : null
  return backParam(params.get('back')) ?? openerPath ?? parent
}

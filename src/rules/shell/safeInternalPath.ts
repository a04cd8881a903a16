import { decodedUrlPart, parsedUrl } from '../parsedUrl'

/** Base for resolving relative paths. No request is ever sent there. */
const PLACEHOLDER_ORIGIN = 'https://app.invalid'

/** Matches text without backslashes and control characters. */
const SAFE_CHARACTERS = /^[\u0020-\u005b\u005d-\u007e\u0080-\uffff]*$/

const staysInside = (path: string) =>
  path.startsWith('/') && !path.startsWith('//') && SAFE_CHARACTERS.test(path)

function decodedTwice(value: string): string | null {
  const decodedOnce = decodedUrlPart(value)
  return decodedOnce === null ? null : decodedUrlPart(decodedOnce)
}

const resolveUrl = (value: string) => parsedUrl(value, PLACEHOLDER_ORIGIN)

/** Returns the path of a URL, with uniform percent-encoding. Null when the URL is invalid. */
export const normalizedPathname = (address: string): string | null => resolveUrl(address)?.pathname ?? null

/** Returns a path from outside the app if it stays inside the app, otherwise `fallback`. */
export function safeInternalPath(value: string | null | undefined, fallback = '/browse'): string {
  // Some paths arrive percent-encoded twice, so the decoded path has to be safe too.
  if (!value || !staysInside(value) || !staysInside(decodedTwice(value) ?? '')) return fallback
  const url = resolveUrl(value)
  if (!url || url.origin !== PLACEHOLDER_ORIGIN || url.username || url.password) return fallback
  return staysInside(url.pathname) ? url.pathname + url.search + url.hash : fallback
}

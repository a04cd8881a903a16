import { decodedPart, parsedUrl } from '../parsedUrl'

/** Relative paths are resolved against it; no request ever goes there. */
const PLACEHOLDER_ORIGIN = 'https://app.invalid'

/** Everything but the backslash and the control characters. */
const HARMLESS = /^[\u0020-\u005b\u005d-\u007e\u0080-\uffff]*$/

const staysInside = (path: string) => path.startsWith('/') && !path.startsWith('//') && HARMLESS.test(path)

/** A path may arrive escaped once more than it should; both readings have to be harmless. */
function decodedTwice(value: string): string | null {
  const once = decodedPart(value)
  return once === null ? null : decodedPart(once)
}

const resolved = (value: string) => parsedUrl(value, PLACEHOLDER_ORIGIN)

/** The path of the page that an address leads to, escaped in one way; null when it leads nowhere. */
export const pagePath = (address: string): string | null => resolved(address)?.pathname ?? null

/** Turns a path that came from outside into one inside the app, or into the fallback. */
export function safeInternalPath(value: string | null | undefined, fallback = '/browse'): string {
  if (!value || !staysInside(value) || !staysInside(decodedTwice(value) ?? '')) return fallback
  const url = resolved(value)
  if (!url || url.origin !== PLACEHOLDER_ORIGIN || url.username || url.password) return fallback
  return staysInside(url.pathname) ? url.pathname + url.search + url.hash : fallback
}

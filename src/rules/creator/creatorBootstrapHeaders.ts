/** Marks a web session that the app opened: "1" for a viewer, "public" for a guest. */
export const CREATOR_EMBED_COOKIE = 'vorda_app_embed'
export const CREATOR_EMBED_VIEWER_COOKIE = 'vorda_app_viewer'
export const CREATOR_EMBED_VIEWER_HEADER = 'x-vorda-app-viewer'
export const CREATOR_EMBED_AUTH_SCHEME = 'VordaAppSession'

const VIEWER_ID = /^[\w-]{1,128}$/
const COOKIE_LINE = /^[ -~]{0,3800}$/

/** Whether a viewer's id is safe in a header. Guests have no id, so null is safe too. */
export const isSafeViewerId = (viewerId: string | null) => viewerId === null || VIEWER_ID.test(viewerId)

interface Bootstrap {
  cookieLine: string
  viewerId: string | null
  platform: string
}

function isAppCookie(cookie: string): boolean {
  const [name] = cookie.split('=')
  return name === CREATOR_EMBED_COOKIE || name === CREATOR_EMBED_VIEWER_COOKIE
}

/** Replaces the app's own cookies in `cookieLine` with new ones. */
function embedCookies(cookieLine: string, viewerId: string | null): string {
  const otherCookies = cookieLine
    .split(';')
    .map(part => part.trim())
    .filter(part => part && !isAppCookie(part))
  const appCookies =
    viewerId === null
      ? [`${CREATOR_EMBED_COOKIE}=public`]
      : [`${CREATOR_EMBED_COOKIE}=1`, `${CREATOR_EMBED_VIEWER_COOKIE}=${viewerId}`]
  return [...otherCookies, ...appCookies].join('; ')
}

/**
 * Returns the headers of the web view's first request, or null when the session contains unsafe characters.
 */
export function creatorBootstrapHeaders({
  cookieLine,
  viewerId,
  platform,
}: Bootstrap): Record<string, string> | null {
  if (!COOKIE_LINE.test(cookieLine) || !isSafeViewerId(viewerId)) return null
  const cookies = embedCookies(cookieLine, viewerId)
  return {
    [CREATOR_EMBED_VIEWER_HEADER]: viewerId ?? 'anonymous',
    /**
     * Android's web view drops the `Cookie` header of its first request, so `Authorization` contains the
     * cookies there.
     */
    ...(platform === 'android'
      ? { Authorization: `${CREATOR_EMBED_AUTH_SCHEME} ${btoa(cookies)}` }
      : { Cookie: cookies }),
  }
}

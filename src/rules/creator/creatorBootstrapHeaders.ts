/** Marks a web session that the app opened: "1" for a viewer, "public" for a guest. */
export const CREATOR_EMBED_COOKIE = 'vorda_app_embed'
export const CREATOR_EMBED_VIEWER_COOKIE = 'vorda_app_viewer'
export const CREATOR_EMBED_VIEWER_HEADER = 'x-vorda-app-viewer'
export const CREATOR_EMBED_AUTH_SCHEME = 'VordaAppSession'

const VIEWER_ID = /^[\w-]{1,128}$/
const COOKIE_LINE = /^[ -~]{0,3800}$/

/** A guest has no id. */
export const isEmbedViewer = (viewerId: string | null) => viewerId === null || VIEWER_ID.test(viewerId)

interface Bootstrap {
  cookieLine: string
  viewerId: string | null
  platform: string
}

/** The app's own marks come from here alone, so older ones are taken out of the line. */
function embedCookies(cookieLine: string, viewerId: string | null): string {
  const kept = cookieLine
    .split(';')
    .map(part => part.trim())
    .filter(part => part && !/^vorda_app_(?:embed|viewer)(?:=|$)/.test(part))
  const marks =
    viewerId === null
      ? [`${CREATOR_EMBED_COOKIE}=public`]
      : [`${CREATOR_EMBED_COOKIE}=1`, `${CREATOR_EMBED_VIEWER_COOKIE}=${viewerId}`]
  return [...kept, ...marks].join('; ')
}

/** The headers with which the web view asks for its session, or null for a session that cannot be handed on. */
export function creatorBootstrapHeaders({
  cookieLine,
  viewerId,
  platform,
}: Bootstrap): Record<string, string> | null {
  if (!COOKIE_LINE.test(cookieLine) || !isEmbedViewer(viewerId)) return null
  const cookies = embedCookies(cookieLine, viewerId)
  return {
    [CREATOR_EMBED_VIEWER_HEADER]: viewerId ?? 'anonymous',
    /** Android's web view drops a cookie header of the first request. */
    ...(platform === 'android'
      ? { Authorization: `${CREATOR_EMBED_AUTH_SCHEME} ${btoa(cookies)}` }
      : { Cookie: cookies }),
  }
}

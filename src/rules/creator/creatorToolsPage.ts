import { creatorEmbedPath, creatorEmbedPublicPath } from './creatorEmbedPath'

type CreatorToolsPage =
  /** The creator center, which opens in the browser. `path` is the part after `/creator-center`. */
  { kind: 'center'; path: string } | { kind: 'tools' | 'sign-in'; destination: string }

/** Returns what to show when the creator tools are opened with `path`. */
export function creatorToolsPage(path: unknown, signedIn: boolean): CreatorToolsPage {
  const destination = creatorEmbedPath(path) ?? '/creator-center'
  const center = /^\/(?:[A-Za-z-]+\/)??creator-center(?=[/?#]|$)([^?#]*)/.exec(destination)
  if (center) return { kind: 'center', path: center[1] ?? '' }
  const mayOpen = signedIn || creatorEmbedPublicPath(destination) !== null
  return { kind: mayOpen ? 'tools' : 'sign-in', destination }
}

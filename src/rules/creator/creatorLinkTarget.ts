import { parsedUrl } from '@/rules/parsedUrl'
import { creatorEmbedNavigation } from './creatorEmbedNavigation'

type CreatorOpenRequest =
  /** Opens a screen of the app. */
  | { kind: 'channels' | 'sign-in' }
  /** Opens another page in the web view. */
  | { kind: 'navigate'; path: string }
  /** Opens the phone's browser. */
  | { kind: 'browser'; url: string }

const CHANNELS = /^\/(?:[A-Za-z-]+\/)?account\/channels\/?$/
const SIGN_IN = /^\/(?:[A-Za-z-]+\/)?sign-(?:in|up)\/?$/
const LEGAL = /^\/(?:[A-Za-z-]+\/)?legal(?:\/[\w-]+)*\/?$/

/** Returns what the app opens when the viewer presses a link in a creator page. Null if it opens nothing. */
export function creatorLinkTarget(address: string, origin: string): CreatorOpenRequest | null {
  const url = parsedUrl(address)
  if (!url || url.username || url.password) return null
  const ownPath = url.origin === origin ? url.pathname : ''
  if (CHANNELS.test(ownPath)) return { kind: 'channels' }
  if (SIGN_IN.test(ownPath)) return { kind: 'sign-in' }
  const navigation = creatorEmbedNavigation(address, origin)
  if (navigation?.kind === 'internal') return { kind: 'navigate', path: navigation.path }
  const opensInBrowser = navigation?.kind === 'external' || LEGAL.test(ownPath)
  return opensInBrowser ? { kind: 'browser', url: url.href } : null
}

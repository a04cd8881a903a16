import { HANDOFF_TOKEN_PATTERN } from './createAttributionHandoff'
import { measurementHosts, webHosts } from './deployment'
import { parsedUrl } from '../parsedUrl'

type TokenReceiver = (token: string) => void

const APP_SCHEMES = ['vorda:', 'vorda-dev:', 'vorda-preview:']
const MAX_LINK_LENGTH = 2048

/** Parameters that the measurement service adds to its links. */
const SDK_KEYS: ReadonlySet<string> = new Set([
  'airbridge_referrer',
  'airbridge_deeplink',
  'https_deeplink',
  'short_id',
  'deeplink_url',
  'ad_creative',
  'campaign',
  'tracking_template_id',
  'ad_type',
  'ad_group',
  'term',
  'sub_id',
  'sub_id_1',
  'sub_id_2',
  'sub_id_3',
])

let appReceiver: TokenReceiver | null = null

/**
 * Sets the function that receives handoff tokens when `safeAirbridgeDestination` is called without `receive`.
 */
export function onAirbridgeHandoff(receive: TokenReceiver): void {
  appReceiver = receive
}

const hasTrackingHost = (url: URL) => url.protocol === 'https:' && measurementHosts.includes(url.host)

function pathIn(url: URL, link: string): string | null {
  if (APP_SCHEMES.includes(url.protocol)) return url.host ? `/${url.host}${url.pathname}` : url.pathname
  const lowerCaseLink = link.toLowerCase()
  const isOwn = webHosts.some(host => lowerCaseLink.startsWith(`https://${host}/`))
  return isOwn || hasTrackingHost(url) ? url.pathname : null
}

/** Returns the token in the parameter `h`. Null if there is none, false if it is invalid or given twice. */
function handoffTokenOf(url: URL): string | null | false {
  const [token, ...repeated] = url.searchParams.getAll('h')
  if (token === undefined) return null
  return repeated.length === 0 && HANDOFF_TOKEN_PATTERN.test(token) && token
}

/** Returns the token of the app link that a tracking link contains as a parameter, or null. */
function tokenOfNestedLink(url: URL): string | null {
  for (const key of ['airbridge_deeplink', 'deeplink_url']) {
    const [link, ...repeated] = url.searchParams.getAll(key)
    const nestedUrl = link && repeated.length === 0 && link.length <= MAX_LINK_LENGTH ? parsedUrl(link) : null
    const token = nestedUrl && APP_SCHEMES.includes(nestedUrl.protocol) && handoffTokenOf(nestedUrl)
    if (token) return token
  }
  return null
}

function destinationAt(path: string | null, keys: readonly string[], url: URL, hasToken: boolean) {
  if (path === '/coins' && keys.length > 0) {
    const need = url.searchParams.get('need') ?? ''
    const isValidNeed = !hasToken && keys.length === 1 && keys[0] === 'need' && /^[1-9]\d{0,6}$/.test(need)
    return isValidNeed ? `/coins?need=${need}` : null
  }
  const isAllowedPage = /^\/(?:coins|app-reward|(?:work|creator|watch)\/[\w-]{1,128})$/.test(path ?? '')
  return isAllowedPage && keys.length === 0 ? path : null
}

/**
 * Returns the page of the app that a link from outside may open, or null. Anybody can make links, so only
 * these few pages can be opened, and only without unexpected parameters. If the page may be opened, `receive`
 * gets the link's handoff token (parameter `h`), if there is one.
 */
export function safeAirbridgeDestination(
  link: unknown,
  receive: TokenReceiver | null = appReceiver,
): string | null {
  if (typeof link !== 'string' || link.length > MAX_LINK_LENGTH || /[\\\s]/.test(link)) return null
  const url = parsedUrl(link)
  if (!url || url.username || url.password || url.port || url.hash) return null

  const { searchParams } = url
  const isTrackingLink =
    hasTrackingHost(url) || searchParams.has('airbridge_referrer') || searchParams.has('airbridge_deeplink')
  const ownToken = handoffTokenOf(url)
  if (ownToken === false) return null // invalid or given twice
  const token = ownToken ?? (isTrackingLink ? tokenOfNestedLink(url) : null)

  const isIgnored = (key: string) => key === 'h' || (isTrackingLink && SDK_KEYS.has(key))
  const otherKeys = [...searchParams.keys()].filter(key => !isIgnored(key))
  const destination = destinationAt(pathIn(url, link), otherKeys, url, token !== null)
  if (destination !== null && token !== null) receive?.(token)
  return destination
}

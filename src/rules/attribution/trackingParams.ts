import { parsedUrl } from '../parsedUrl'
import { SHORT_CODE_PATTERN } from './shortLinks'

export const UTM_KEYS = [
  'utm_source',
  'utm_medium',
  'utm_campaign',
  'utm_content',
  'utm_term',
  'utm_id',
] as const
export type UtmKey = (typeof UTM_KEYS)[number]

/** `lk` is the code of the opened short link, `sh` the token of the person who shared it. */
export const FIRST_PARTY_KEYS = ['lk', 'sh'] as const

export const CLICK_ID_KEYS = ['gclid', 'gbraid', 'wbraid', 'fbclid', 'ttclid', 'twclid'] as const
type ClickIdKey = (typeof CLICK_ID_KEYS)[number]

export const TRACKING_VALUE_MAX = 200

const SHARE_TOKEN = /^[\w-]{1,64}$/
const PLACEHOLDER_ORIGIN = 'https://landing.invalid'

interface TrackingParams {
  utm: Partial<Record<UtmKey, string>>
  lk: string | null
  sh: string | null
  /** Which click ids were present. The ids themselves identify a person, so they aren't kept. */
  clickIds: Record<ClickIdKey, boolean>
  hasTracking: boolean
}

/** Reads the tracking parameters in the address of a landing page. */
export function parseTrackingParams(address: URL | string): TrackingParams {
  const url = typeof address === 'string' ? parsedUrl(address, PLACEHOLDER_ORIGIN) : address
  const queryValue = (key: string) => url?.searchParams.get(key)?.trim() ?? ''
  const valueIfMatching = (value: string, pattern: RegExp) => (pattern.test(value) ? value : null)

  const utm: Partial<Record<UtmKey, string>> = {}
  for (const key of UTM_KEYS) {
    const value = queryValue(key).slice(0, TRACKING_VALUE_MAX)
    if (value) utm[key] = value
  }
  const shortLinkCode = valueIfMatching(queryValue('lk').toLowerCase(), SHORT_CODE_PATTERN)
  const shareToken = valueIfMatching(queryValue('sh'), SHARE_TOKEN)
  const clickIdEntries = CLICK_ID_KEYS.map(key => [key, queryValue(key) !== ''] as const)
  return {
    utm,
    lk: shortLinkCode,
    sh: shareToken,
    clickIds: Object.fromEntries(clickIdEntries) as Record<ClickIdKey, boolean>,
    hasTracking:
      Object.keys(utm).length > 0 ||
      shortLinkCode !== null ||
      shareToken !== null ||
      clickIdEntries.some(([, isPresent]) => isPresent),
  }
}

export const clickIdNames = ({ clickIds }: Pick<TrackingParams, 'clickIds'>): ClickIdKey[] =>
  CLICK_ID_KEYS.filter(key => clickIds[key])

/**
 * Returns whether a text contains a macro, such as {{campaign.name}}, __CAMPAIGN_NAME__ or {keyword}. Ad
 * services replace macros with values when an ad is tapped.
 */
export const isMacroValue = (text: string) => /\{\{[^{}]+\}\}|__[A-Z0-9_]+__|\{[a-z_]+\}/.test(text)

/**
 * Encodes a text for a URL. Cut texts may end in half an emoji, which is replaced because
 * `encodeURIComponent` throws on it.
 */
const encodeText = (text: string) => encodeURIComponent(text.replace(/[\ud800-\udfff]/gu, '\ufffd'))

/** Encodes a value except for its braces, by which ad services find their macros. */
export const encodeTrackingValue = (text: string) =>
  encodeText(text).replaceAll('%7B', '{').replaceAll('%7D', '}')

type Params = Readonly<Record<string, string | null | undefined>>

/** Returns the query of a tracking link. UTM keys come first, so that similar links look alike. */
export function trackingQuery(params: Params): string {
  const otherKeys = Object.keys(params).filter(key => !UTM_KEYS.some(utmKey => utmKey === key))
  return [...UTM_KEYS, ...otherKeys]
    .flatMap(key => {
      const value = params[key]
      return value ? `${encodeText(key)}=${encodeTrackingValue(value)}` : []
    })
    .join('&')
}

interface TrackingTarget {
  origin: string
  destinationPath: string
  params: Params
}

export function buildTrackingUrl({ origin, destinationPath, params }: TrackingTarget): string {
  const path = destinationPath.startsWith('/') ? destinationPath : `/${destinationPath}`
  const query = trackingQuery(params)
  const address = origin.replace(/\/+$/, '') + path
  if (!query) return address
  return `${address}${path.includes('?') ? '&' : '?'}${query}`
}

import { decodedUrlPart, parsedUrl } from '../parsedUrl'
import { CLICK_ID_KEYS } from './trackingParams'

export function landingPathOf(address: string): string | null {
  const url = parsedUrl(address)
  return url && (url.pathname || '/').slice(0, 300)
}

/** Returns the slug of the work that a landing page shows, or null. */
export function workSlugFromPath(path: string): string | null {
  const [, slug] = /^\/(?:[A-Za-z]{2}(?:-[A-Za-z]{2,4})?\/)?work\/([^/?#]+)/.exec(path) ?? []
  return slug === undefined ? null : decodedUrlPart(slug)
}

export const AD_EVIDENCE_CLICK_IDS: ReadonlySet<string> = new Set(CLICK_ID_KEYS)

const PAID_SOCIAL_SOURCES = ['fb', 'ig', 'an', 'msg', 'th', 'facebook', 'instagram']

interface Landing {
  utmId?: string | null
  clickIds: readonly string[]
  utmMedium?: string | null
  utmSource?: string | null
}

const normalized = (text: string | null | undefined) => text?.trim().toLowerCase() ?? ''

/**
 * Returns whether a visitor came from a paid ad. An id that is still a placeholder, such as
 * `{{campaign.id}}`, doesn't count.
 */
export const landingHasAdEvidence = ({ utmId, clickIds, utmMedium, utmSource }: Landing): boolean =>
  /^[\w.:-]{1,64}$/.test(utmId?.trim() ?? '') ||
  clickIds.some(name => AD_EVIDENCE_CLICK_IDS.has(normalized(name))) ||
  (normalized(utmMedium) === 'paid' && PAID_SOCIAL_SOURCES.includes(normalized(utmSource)))

import { studioOrigins, webHosts } from './deployment'
import { decodedUrlPart, parsedUrl } from '../parsedUrl'

export type TrackingSite = 'PLATFORM' | 'STUDIO'
export const TRACKING_SITE_IDS: readonly TrackingSite[] = ['PLATFORM', 'STUDIO']

/** The locale of a link that opens in the visitor's own language. */
export const AUTO_LINK_LOCALE = 'auto'

/** Used in the names of links without a work, in place of the work's code. */
export const PLATFORM_NAME_SLOT = 'PLT'
export const STUDIO_NAME_SLOT = 'STD'

const [studioOrigin = ''] = studioOrigins.values()

interface Site {
  id: TrackingSite
  label: string
  /** True when the site's paths start with a locale. */
  localeSegment: boolean
  /** True when links to the site can be about a work. */
  works: boolean
}

export const TRACKING_SITES: Readonly<Record<TrackingSite, Site>> = {
  PLATFORM: { id: 'PLATFORM', label: `VORDA 플랫폼 (${webHosts[0]})`, localeSegment: true, works: true },
  STUDIO: {
    id: 'STUDIO',
    label: `Vorda Ombrix (${studioOrigin.replace(/^https?:\/\//, '')})`,
    localeSegment: false,
    works: false,
  },
}

export const isTrackingSite = (value: unknown): value is TrackingSite =>
  TRACKING_SITE_IDS.some(site => site === value)

/** Returns the origin of the studio site that belongs to the platform site at `address`, or null. */
export const studioOriginFor = (address: string | null | undefined): string | null =>
  studioOrigins.get(parsedUrl(address ?? '')?.origin ?? '') ?? null

const SUSPICIOUS = /^\/\/|[\\?#\s\p{Cc}]|%2f|\/\.{1,2}(?:\/|$)/iu

/**
 * Returns whether a path stays on the same site. Servers may decode the path several times, so each decoded
 * form is checked.
 */
export function isBasicDestinationPath(path: string): boolean {
  if (path.length > 300 || !path.startsWith('/')) return false
  let decodedPath: string | null = path
  for (let round = 0; round < 5; round++) {
    if (decodedPath === null || SUSPICIOUS.test(decodedPath)) return false
    const previous: string = decodedPath
    decodedPath = decodedUrlPart(previous)
    if (decodedPath === previous) return true
  }
  return false
}

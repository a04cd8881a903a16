import { studioOrigins, webHosts } from './deployment'
import { decodedPart, parsedUrl } from '../parsedUrl'

export type TrackingSite = 'PLATFORM' | 'STUDIO'
export const TRACKING_SITE_IDS: readonly TrackingSite[] = ['PLATFORM', 'STUDIO']

/** The language of a link that leaves it to the visitor. */
export const AUTO_LINK_LOCALE = 'auto'

/** These stand for the work in the names of links without one. */
export const PLATFORM_NAME_SLOT = 'PLT'
export const STUDIO_NAME_SLOT = 'STD'

const [studioOrigin = ''] = studioOrigins.values()

interface Site {
  id: TrackingSite
  label: string
  /** Whether its paths begin with a language. */
  localeSegment: boolean
  /** Whether a link to it can be about a work. */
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

/** The production studio that belongs to a deployment of the website. */
export const studioOriginFor = (address: string | null | undefined): string | null =>
  studioOrigins.get(parsedUrl(address ?? '')?.origin ?? '') ?? null

const SUSPICIOUS = /^\/\/|[\\?#\s\p{Cc}]|%2f|\/\.{1,2}(?:\/|$)/iu

/**
 * Whether a path leads to a page of the site and nowhere else. Every server on the way may decode it
 * once more, so each reading has to be harmless.
 */
export function isBasicDestinationPath(path: string): boolean {
  if (path.length > 300 || !path.startsWith('/')) return false
  let reading: string | null = path
  for (let round = 0; round < 5; round++) {
    if (reading === null || SUSPICIOUS.test(reading)) return false
    const before: string = reading
    reading = decodedPart(before)
    if (reading === before) return true
  }
  return false
}

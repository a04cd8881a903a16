import { settings } from '@/settings'

const entries = (text: string) => text.split(',').flatMap(entry => entry.trim() || [])

function pairOf(entry: string): readonly [string, string] {
  const [name = '', ...value] = entry.split('=')
  return [name.trim(), value.join('=').trim()]
}

const hosts = (text: string) => entries(text.toLowerCase())

/** Hosts of the service's website. The first one is the public address. */
export const webHosts = hosts(settings.webHosts)
/** Hosts of links that redirect through the measurement service. */
export const measurementHosts = hosts(settings.measurementHosts)
/**
 * Hosts that send visitors back to the website, such as payment pages. They are ignored as referrers. If
 * empty, a built-in list is used.
 */
export const ignoredReferrerHosts = hosts(settings.passingHosts)
export const studioOrigins: ReadonlyMap<string, string> = new Map(entries(settings.studioOrigins).map(pairOf))

const [value, label] = pairOf(settings.partnerPlatform)
export const partnerPlatform = { value, label }

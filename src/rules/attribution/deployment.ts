import { settings } from '@/settings'

const entries = (text: string) => text.split(',').flatMap(entry => entry.trim() || [])

function pairOf(entry: string): readonly [string, string] {
  const [name = '', ...value] = entry.split('=')
  return [name.trim(), value.join('=').trim()]
}

const hosts = (text: string) => entries(text.toLowerCase())

/** The service's own; the first is the one that people know. */
export const webHosts = hosts(settings.webHosts)
/** Links on these lead through the measurement service. */
export const measurementHosts = hosts(settings.measurementHosts)
export const passingHosts = hosts(settings.passingHosts)
export const studioOrigins: ReadonlyMap<string, string> = new Map(entries(settings.studioOrigins).map(pairOf))

const [value, label] = pairOf(settings.partnerPlatform)
export const partnerPlatform = { value, label }

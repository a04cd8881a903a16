import { parsedUrl } from '../parsedUrl'
import { measurementHosts } from './deployment'
import { safeAirbridgeDestination } from './safeAirbridgeDestination'

const ignoreToken = () => {}

/**
 * What the router is given of a link from outside. Short links of campaigns name no page of the app: it opens as
 * usual, or stays where it is, until the measurement service tells where they lead.
 */
export function routedLink(link: string, launches: boolean): string {
  const isTracked = measurementHosts.includes(parsedUrl(link)?.host ?? '')
  if (!isTracked || safeAirbridgeDestination(link, ignoreToken) !== null) return link
  return launches ? '/' : ''
}

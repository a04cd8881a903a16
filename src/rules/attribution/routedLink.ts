import { parsedUrl } from '../parsedUrl'
import { measurementHosts } from './deployment'
import { safeAirbridgeDestination } from './safeAirbridgeDestination'

const ignoreToken = () => {}

/** The website's address of a post, under which posts are shared. */
const SHARED_POST = /^(https:\/\/[^/]+)\/posts\//i

/**
 * The app's own links. The router decodes their parameters twice, which breaks up an address within one; a path is
 * taken as it stands.
 */
const OWN_LINK = /^vorda(?:-dev|-preview)?:\/\/\/?/i

/**
 * What the router is given of a link from outside. Short links of campaigns name no page of the app: it opens as
 * usual, or stays where it is, until the measurement service tells where they lead.
 */
export function routedLink(link: string, launches: boolean): string {
  const isTracked = measurementHosts.includes(parsedUrl(link)?.host ?? '')
  if (!isTracked || safeAirbridgeDestination(link, ignoreToken) !== null) {
    return link.replace(SHARED_POST, '$1/post/').replace(OWN_LINK, '/')
  }
  return launches ? '/' : ''
}

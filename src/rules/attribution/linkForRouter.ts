import { parsedUrl } from '../parsedUrl'
import { measurementHosts } from './deployment'
import { safeAirbridgeDestination } from './safeAirbridgeDestination'

const ignoreToken = () => {}

/** The website's address of a shared post. The app's own path is `/post/`. */
const SHARED_POST = /^(https:\/\/[^/]+)\/posts\//i

/**
 * The app's own links. The router decodes their parameters twice, which breaks an address inside a parameter,
 * so it is given only the part after the scheme.
 */
const OWN_LINK = /^vorda(?:-dev|-preview)?:\/\/\/?/i

/**
 * Returns what the router opens for a link from outside. A campaign's short link names no page, so the app
 * opens its home page, or stays where it is when it is running, until the measurement SDK delivers the
 * target.
 */
export function linkForRouter(link: string, launches: boolean): string {
  const isTracked = measurementHosts.includes(parsedUrl(link)?.host ?? '')
  if (!isTracked || safeAirbridgeDestination(link, ignoreToken) !== null) {
    return link.replace(SHARED_POST, '$1/post/').replace(OWN_LINK, '/')
  }
  return launches ? '/' : ''
}

import { parsedUrl } from '../parsedUrl'
import { measurementHosts } from './deployment'
import { safeAirbridgeDestination } from './safeAirbridgeDestination'

const ignoreToken = () => {}

/** Matches the website's URL of a shared post. The app's path for it starts with `/post/`. */
const SHARED_POST = /^(https:\/\/[^/]+)\/posts\//i

/**
 * Matches the scheme of the app's own links, which is removed before the router gets the link. Otherwise the
 * router would decode the parameters twice and break a URL inside them.
 */
const OWN_LINK = /^vorda(?:-dev|-preview)?:\/\/\/?/i

/**
 * Returns what the router opens for a link from outside the app. A campaign's short link doesn't name its
 * page, which the measurement SDK delivers later. For such a link, the router opens the home page if the link
 * launches the app, and otherwise nothing.
 */
export function linkForRouter(link: string, launches: boolean): string {
  const isTracked = measurementHosts.includes(parsedUrl(link)?.host ?? '')
  if (!isTracked || safeAirbridgeDestination(link, ignoreToken) !== null) {
    return link.replace(SHARED_POST, '$1/post/').replace(OWN_LINK, '/')
  }
  return launches ? '/' : ''
}

import { tapGuard } from '@/platform/tapGuard'

/** How long a second tap on the same link is ignored while the first tap's page is still opening. */
const SAME_TAP_MS = 1000

const HOME = /^\/(\(consumer\))?(\?|$)/

/** The URL of the page on top. */
let topUrl: string | null = null
/**
 * The page that was opened last. `url` is null until the page is on top, and may differ from `path`, for
 * example by a query.
 */
let lastOpened = { path: '', at: -Infinity, url: null as string | null }
/** Number of navigations so far, including those that have only started. */
let navigations = 0

const pathOf = (address: string) => address.replace(/[?#].*/, '')

/** Returns a number that changes with each navigation, also when the viewer comes back to the same page. */
export const navigationCount = () => navigations

/** Called by `TopPageObserver` whenever the URL of the page on top changes. */
export function setTopPage(address: string): void {
  // A change of the query alone does not count, because pages change their own query.
  if (topUrl === null || pathOf(topUrl) !== pathOf(address)) navigations += 1
  topUrl = address
  if (lastOpened.url === null) lastOpened = { ...lastOpened, url: topUrl }
  tapGuard.contentChanged()
}

/**
 * Call before opening a page. Returns false if the page is already on top or about to open. The home page may
 * be opened again while it is on top, as the viewer may have changed what it shows.
 */
export function beginNavigation(path: string, at: number): boolean {
  const wasLastOpened = path === lastOpened.path
  // Without `Math.abs`, the link could stay blocked after the phone's clock was set back.
  const isSameTap = wasLastOpened && Math.abs(at - lastOpened.at) < SAME_TAP_MS
  const isOpening = isSameTap && lastOpened.url === null
  const isLastOpenedOnTop = lastOpened.url !== null && lastOpened.url === topUrl
  const isOnTop = path === topUrl || (wasLastOpened && isLastOpenedOnTop)
  if (isOpening || (isOnTop && !HOME.test(path))) return false
  lastOpened = { path, at, url: null }
  navigations += 1
  return true
}

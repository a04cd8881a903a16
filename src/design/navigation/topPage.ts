import { tapGuard } from '@/platform/tapGuard'

/** How long a second tap on the same link is ignored while the first tap's page is still opening. */
const SAME_TAP_MS = 1000

/** Links to the home page work even while it is on top, as the viewer may have changed what it shows. */
const HOME = /^\/(\(consumer\))?(\?|$)/

/** The URL of the page on top. */
let top: string | null = null
/** The page that was opened last. `last.top` is its URL once it is on top, and null until then. */
let last = { path: '', at: -Infinity, top: null as string | null }
/** Number of navigations so far, including those that have only started. */
let moves = 0

const pathOf = (address: string) => address.replace(/[?#].*/, '')

/** Returns a number that changes with each navigation, also when the viewer comes back to the same page. */
export const navigationCount = () => moves

/** Called by `TopPageObserver` whenever the URL of the page on top changes. */
export function setTopPage(address: string): void {
  /** A change of the query alone does not count, because pages change their own query. */
  if (top === null || pathOf(top) !== pathOf(address)) moves += 1
  top = address
  if (last.top === null) last = { ...last, top }
  tapGuard.contentChanged()
}

/** Call before opening a page. Returns false if the page is already on top or about to open. */
export function beginNavigation(path: string, at: number): boolean {
  const onItsWay = path === last.path && last.top === null && Math.abs(at - last.at) < SAME_TAP_MS
  const there = path === top || (path === last.path && last.top !== null && last.top === top)
  if (onItsWay || (there && !HOME.test(path))) return false
  last = { path, at, top: null }
  moves += 1
  return true
}

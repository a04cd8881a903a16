import { tapGuard } from '@/platform/tapGuard'

/** On a slow phone a second tap lands before the first one's page does. */
const SAME_TAP_MS = 1000

/** The home follows links also while it is open: the viewer may have gone on from where the last one led. */
const HOME = /^\/(\(consumer\))?(\?|$)/

/** The address of the page on top. */
let top: string | null = null
/** What was opened last, and the address it got once it was on top. */
let last = { path: '', at: -Infinity, top: null as string | null }
/** How often the viewer has gone to another page, or set out for one. */
let moves = 0

const pathOf = (address: string) => address.replace(/[?#].*/, '')

/** Another number once the viewer has gone on, even if they came back. */
export const navigationCount = () => moves

/** Told by the root layout of each page that comes on top. */
export function setTopPage(address: string): void {
  /** What stands behind the path says how the page shows, which the page itself may change. */
  if (top === null || pathOf(top) !== pathOf(address)) moves += 1
  top = address
  if (last.top === null) last = { ...last, top }
  tapGuard.changed()
}

/** Whether a path, about to be opened, leads to another page than the one on top or on its way there. */
export function beginNavigation(path: string, at: number): boolean {
  const onItsWay = path === last.path && last.top === null && Math.abs(at - last.at) < SAME_TAP_MS
  const there = path === top || (path === last.path && last.top !== null && last.top === top)
  if (onItsWay || (there && !HOME.test(path))) return false
  last = { path, at, top: null }
  moves += 1
  return true
}

import { router } from 'expo-router'
import { href } from '@/platform/links'

/** On a slow phone a second tap lands before the first one's page does. */
const SAME_TAP_MS = 1000

let last = { path: '', at: -Infinity }

/** Opens a page on top of the current one, once however often it is tapped. */
export function goTo(path: string): void {
  const at = Date.now()
  if (path === last.path && Math.abs(at - last.at) < SAME_TAP_MS) return
  last = { path, at }
  router.push(href(path))
}

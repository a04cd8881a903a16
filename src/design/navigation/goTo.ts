import { router, type Href } from 'expo-router'
import { href } from '@/platform/links'
import { beginNavigation } from './topPage'

/**
 * Opens a page on top of the current one. Repeated taps open it only once. `path` identifies the page, and
 * `route` may contain further parameters.
 */
export function goTo(path: string, route: Href = href(path)): void {
  if (beginNavigation(path, Date.now())) router.push(route)
}

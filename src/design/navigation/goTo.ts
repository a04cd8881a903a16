import { router, type Href } from 'expo-router'
import { href } from '@/platform/links'
import { beginNavigation } from './topPage'

/**
 * Opens a page on top of the current one, once however often it is tapped. The route is what the router is given
 * when it needs more than the path.
 */
export function goTo(path: string, route: Href = href(path)): void {
  if (beginNavigation(path, Date.now())) router.push(route)
}

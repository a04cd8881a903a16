import { routedLink } from '@/rules/attribution/routedLink'

let settle = () => {}
const pages = new Promise<void>(resolve => (settle = resolve))

/** From now on the router has pages that a link can open. */
export const pagesAreThere = () => settle()

/**
 * Asked by the router before it opens a link from outside. One that comes while the app still starts would be lost:
 * it waits for the pages.
 */
export function routeLink({ path, initial }: { path: string; initial: boolean }): string | Promise<string> {
  const open = () => routedLink(path, initial)
  return initial ? open() : pages.then(open)
}

import { linkForRouter } from '@/rules/attribution/linkForRouter'

let resolvePages = () => {}
const whenPagesReady = new Promise<void>(resolve => (resolvePages = resolve))

/** Call when the router has pages, so that waiting links can open. */
export const markPagesReady = () => resolvePages()

/**
 * Called by the router before it opens a link from outside. A link that arrives during the start waits for
 * the pages, otherwise it would be lost.
 */
export function routeLink({ path, initial }: { path: string; initial: boolean }): string | Promise<string> {
  const open = () => linkForRouter(path, initial)
  return initial ? open() : whenPagesReady.then(open)
}

import type { Page } from 'playwright-core'

/** What React gives components to work with; outside of them every part of it is the same refusal. */
type Hooks = Readonly<{ useState: unknown; useReducer: unknown }> | null

/**
 * Counts the components that a page draws, each as often as it is drawn, also where React throws the drawing away.
 * Must be called before the page is opened.
 */
export async function countDrawn(page: Page) {
  await page.addInitScript(() => {
    /** React looks for the developers' tools in a finished app, too, and shows them where it keeps the hooks. */
    const tools = {
      supportsFiber: true,
      drawn: 0,
      inject({ currentDispatcherRef }: { currentDispatcherRef: { H: Hooks } }) {
        let hooks = currentDispatcherRef.H
        Object.defineProperty(currentDispatcherRef, 'H', {
          get() {
            return hooks
          },
          set(next: Hooks) {
            hooks = next
            if (next && next.useState !== next.useReducer) tools.drawn += 1
          },
        })
        return 1
      },
      onCommitFiberRoot() {},
      onCommitFiberUnmount() {},
    }
    Object.assign(globalThis, { __REACT_DEVTOOLS_GLOBAL_HOOK__: tools })
  })
  return () => page.evaluate<number>('__REACT_DEVTOOLS_GLOBAL_HOOK__.drawn')
}

import type { Page } from 'playwright-core'

/**
 * React's current implementation of the hooks. While a component renders, `useState` and `useReducer` are
 * different functions. Otherwise, React uses one function for both, which throws an error. This is how
 * `countRenders` recognizes a render.
 */
type Hooks = Readonly<{ useState: unknown; useReducer: unknown }> | null

/** Counts how often components render, including renders that React discards. Call it before the page opens. */
export async function countRenders(page: Page) {
  await page.addInitScript(() => {
    // React passes its internals to the developer tools even in production. They include
    // `currentDispatcherRef`, which holds the hooks for the current render.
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

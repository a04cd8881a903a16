import type { Page } from 'playwright-core'

/** As much of React's own records as is read here. */
interface Fiber {
  tag: number
  flags: number
  child: Fiber | null
  sibling: Fiber | null
  alternate: Fiber | null
}

/** Functions, classes, and those in `forwardRef` and `memo`. */
const COMPONENTS = [0, 1, 11, 14, 15]
/** React's mark on whatever was drawn and not just kept. */
const DRAWN = 1

/** Counts the components that a page draws from now on, each as often as it is drawn. */
export async function countDrawn(page: Page) {
  await page.addInitScript(
    ([components, drawn]) => {
      const count = { drawn: 0 }
      function look(fiber: Fiber | null) {
        for (let next = fiber; next; next = next.sibling) {
          if (components.includes(next.tag) && next.flags & drawn) count.drawn += 1
          /** What React has kept as it was still carries the marks of an earlier time. */
          if (next.child !== next.alternate?.child) look(next.child)
        }
      }
      const hook = {
        supportsFiber: true,
        inject: () => 1,
        onCommitFiberRoot: (_: number, root: { current: Fiber }) => look(root.current),
        onCommitFiberUnmount() {},
      }
      Object.assign(globalThis, { __REACT_DEVTOOLS_GLOBAL_HOOK__: hook, count })
    },
    [COMPONENTS, DRAWN] as const,
  )
  return () => page.evaluate<number>('count.drawn')
}

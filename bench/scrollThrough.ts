import type { Page } from 'playwright-core'
import { workOf } from './workOf'

/**
 * Moves what scrolls inside a part of the page as a thumb does, to its end or back to its top, and gives the longest
 * piece of work that held up a frame. The time between two frames would jump by a whole frame for a moment's difference.
 */
export async function scrollThrough(page: Page, inside: string, down: boolean) {
  const pieces = await workOf(page, () =>
    page.evaluate(
      async ([testId, toEnd]) => {
        const [scroller] = [...document.querySelectorAll(`[data-testid="${testId}"] div`)]
          .filter(box => getComputedStyle(box).overflowY === 'auto')
          .sort((a, b) => b.scrollHeight - a.scrollHeight)
        if (!scroller) throw new Error(`Nothing scrolls in ${testId}.`)
        for (let still = 0; still < 20;) {
          const before = scroller.scrollTop
          scroller.scrollTop += toEnd ? 24 : -24
          await new Promise(requestAnimationFrame)
          still = scroller.scrollTop === before ? still + 1 : 0
        }
      },
      [inside, down] as const,
    ),
  )
  return Math.max(...pieces)
}

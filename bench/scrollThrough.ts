import type { Page } from 'playwright-core'
import { taskDurations } from './taskDurations'

/**
 * Scrolls the list in the element with the test id `inside` to its end, or back to its top. Returns the
 * longest task that blocked a frame, in milliseconds. This is more exact than the time between two frames,
 * which is always a multiple of one frame's duration.
 */
export async function scrollThrough(page: Page, inside: string, down: boolean) {
  const pieces = await taskDurations(page, () =>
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

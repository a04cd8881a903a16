import type { Page } from 'playwright-core'

/** Moves what scrolls inside a part of the page as a thumb does, to its end or back to its top, and gives the longest time between two frames. */
export const scrollThrough = (page: Page, inside: string, down: boolean) =>
  page.evaluate(
    async ([testId, toEnd]) => {
      const [scroller] = [...document.querySelectorAll(`[data-testid="${testId}"] div`)]
        .filter(box => getComputedStyle(box).overflowY === 'auto')
        .sort((a, b) => b.scrollHeight - a.scrollHeight)
      if (!scroller) throw new Error(`Nothing scrolls in ${testId}.`)
      let longest = 0
      let last = await new Promise<number>(requestAnimationFrame)
      for (let still = 0; still < 20;) {
        const before = scroller.scrollTop
        scroller.scrollTop += toEnd ? 24 : -24
        const now = await new Promise<number>(requestAnimationFrame)
        longest = Math.max(longest, now - last)
        last = now
        still = scroller.scrollTop === before ? still + 1 : 0
      }
      return Math.round(longest)
    },
    [inside, down] as const,
  )

import type { Page } from 'playwright-core'

/**
 * Waits for an element that closes by itself after a moment. Call this before the press that shows the
 * element.
 */
export const appears = (page: Page, id: string, text = '') =>
  page.waitForFunction(
    wanted => {
      const element = document.querySelector(`[data-testid=${wanted.id}]`)
      return element?.checkVisibility() && element.textContent.includes(wanted.text)
    },
    { id, text },
  )

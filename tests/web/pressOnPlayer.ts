import type { Page } from 'playwright-core'

/**
 * Presses a button of the player. If the player has hidden its buttons, a click on the video shows them first.
 */
export async function pressOnPlayer(page: Page, name: string) {
  const hidden = page.getByRole('button', { name: 'Show controls' })
  // On a slow machine, `click` could turn into a long press.
  await page.addLocatorHandler(hidden, () => hidden.dispatchEvent('click'))
  // The buttons hide after three seconds, which is too short for a slow machine. A change of focus restarts
  // this time.
  const timer = await page.evaluate(() =>
    window.setInterval(() => {
      const surface = document.querySelector('[data-testid=player-surface]')
      surface?.dispatchEvent(new FocusEvent('focusin', { bubbles: true }))
    }, 1000),
  )
  await page.getByRole('button', { name }).click()
  await page.evaluate(id => clearInterval(id), timer)
  await page.removeLocatorHandler(hidden)
}

import type { Page } from 'playwright-core'

/**
 * Presses a button of the player. If the player has hidden its buttons, a tap on the video shows them first.
 */
export async function pressOnPlayer(page: Page, name: string) {
  const hidden = page.getByRole('button', { name: 'Show controls' })
  await page.addLocatorHandler(hidden, () => hidden.click())
  await page.getByRole('button', { name }).click()
  await page.removeLocatorHandler(hidden)
}

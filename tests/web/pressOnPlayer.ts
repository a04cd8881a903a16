import type { Page } from 'playwright-core'

/** The player's buttons hide after a few seconds, which a busy machine lets pass: a tap on the video brings them back. */
export async function pressOnPlayer(page: Page, name: string) {
  const hidden = page.getByRole('button', { name: 'Show controls' })
  await page.addLocatorHandler(hidden, () => hidden.click())
  await page.getByRole('button', { name }).click()
  await page.removeLocatorHandler(hidden)
}

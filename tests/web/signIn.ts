import type { Page } from 'playwright-core'
import type { SAMPLE_ACCOUNTS } from '../../service/world/sampleAccounts'

/**
 * Signs in with the button of a page that requires an account. Opening the sign-in page by its URL would
 * reload the app and reset its state.
 */
export async function signIn(page: Page, { email, password }: (typeof SAMPLE_ACCOUNTS)[number]) {
  await page.getByTestId('session-sign-in').last().click()
  await page.getByRole('button', { name: 'Continue with email' }).click()
  await page.locator('input:focus').waitFor()
  await page.keyboard.type(email)
  await page.keyboard.press('Enter')
  await page.getByRole('textbox', { name: 'Password', exact: true }).fill(password)
  await page.keyboard.press('Enter')
  await page.getByTestId('header-account').last().waitFor()
}

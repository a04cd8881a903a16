import type { Page } from 'playwright-core'
import type { SAMPLE_ACCOUNTS } from '../../service/world/sampleAccounts'

/** Uses the button of a page that requires an account. A reload would reset the app's state. */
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

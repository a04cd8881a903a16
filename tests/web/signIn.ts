import type { Page } from 'playwright-core'
import type { SAMPLE_ACCOUNTS } from '../../service/world/sampleAccounts'

/** By the button of a page for people with an account. Nothing is loaded anew, which would make the app forget. */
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

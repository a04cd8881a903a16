import assert from 'node:assert/strict'
import { after, before, test } from 'node:test'
import type { Page } from 'playwright-core'
import { openApp } from './openApp'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp()
})
after(() => app.close())

const email = 'sora@vorda.example'

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()
const fill = (page: Page, name: string, text: string) =>
  page.getByRole('textbox', { name, exact: true }).fill(text)
const isHome = (page: Page) => page.waitForURL(`${app.service.url}/`)
const viewer = (page: Page) =>
  page.evaluate(async () => (await (await fetch('/api/me')).json()).data?.email ?? null)

/**
 * Opens the app as a guest. The cookies are deleted on a page outside the app, because the running app would
 * notice that its session is gone.
 */
async function openAsGuest(page: Page, path: string) {
  await page.goto(`${app.service.url}/service`)
  await page.context().clearCookies()
  await page.goto(app.service.url + path)
}

async function signIn(page: Page, password: string) {
  await press(page, 'Continue with email')
  // The e-mail field must get the focus without a tap.
  await page.locator('input:focus').waitFor()
  await page.keyboard.type(email)
  await page.keyboard.press('Enter')
  await fill(page, 'Password', password)
  await page.keyboard.press('Enter')
  await isHome(page)
  assert.equal(await viewer(page), email)
}

test('the link in the e-mail activates a new account, and a forgotten password can be replaced', async () => {
  const page = await app.visit('/sign-up')
  await fill(page, 'Name', 'Sora')
  await fill(page, 'Email', email)
  await fill(page, 'Password', 'one-more-episode')
  await press(page, 'Create account')
  await page.getByText('Ask the development operator for the captured link').first().waitFor()

  const mails = await app.visit('/service')
  await mails.getByText('Confirm your e-mail for VORDA').first().click()
  await isHome(mails)
  assert.equal(await viewer(mails), null, 'the link alone signs nobody in')

  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await isHome(page)
  assert.equal(await viewer(page), email)
  await page.close()

  await openAsGuest(mails, '/sign-in')
  await signIn(mails, 'one-more-episode')

  await openAsGuest(mails, '/forgot-password')
  await fill(mails, 'Email', email)
  await press(mails, 'Request reset link')
  await mails.getByText('If an eligible account exists').first().waitFor()
  await mails.goto(`${app.service.url}/service`)
  await mails.getByText('Reset your VORDA password').first().click()
  await fill(mails, 'New password', 'two-more-episodes')
  await fill(mails, 'Confirm new password', 'two-more-episodes')
  await press(mails, 'Update password')
  await mails.getByRole('link', { name: 'Sign in', exact: true }).click()
  await signIn(mails, 'two-more-episodes')
  await mails.close()
})

test('signing in with Google works without an existing account', async () => {
  const page = await app.visit('/service')
  await openAsGuest(page, '/sign-in')
  await press(page, 'Continue with Google')
  await page.getByText('Noa').click()
  await isHome(page)
  assert.equal(await viewer(page), 'noa@vorda.example')
})

test('the sign-up page links to the terms of service', async () => {
  const page = await app.visit('/sign-up')
  const opened = page.context().waitForEvent('page')
  await page.getByRole('link', { name: 'Terms of service' }).click()
  await (await opened).getByRole('heading', { name: 'Terms of service' }).waitFor()
})

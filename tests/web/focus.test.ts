import assert from 'node:assert/strict'
import { after, before, test } from 'node:test'
import type { Page } from 'playwright-core'
import { openApp } from './openApp'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp({ width: 360, height: 800, as: 'viewer' })
})
after(() => app.close())

type Role = 'button' | 'heading' | 'menuitem'

/** Waits until an element with this role and name has the focus. */
const waitForFocus = (page: Page, role: Role, name: string | RegExp) =>
  page.getByRole(role, { name }).and(page.locator(':focus')).waitFor()

/** Returns the page's top-level elements as screen readers see them, without their content. */
const topLevelElements = async (page: Page) =>
  (await page.locator('body').ariaSnapshot()).split('\n').filter(line => line.startsWith('- '))

test('a sheet focuses its heading, hides the page from screen readers, and returns the focus when it closes', async () => {
  const page = await app.visit('/work/the-last-ferry-waits')
  await page.getByRole('button', { name: 'More', exact: true }).tap()
  await waitForFocus(page, 'heading', 'Synopsis')
  assert.equal(await page.locator(':focus-visible').count(), 0)
  assert.deepEqual(await topLevelElements(page), ['- dialog "Synopsis":'])
  await page.getByRole('button', { name: 'Close' }).last().tap()
  await waitForFocus(page, 'button', 'More')
})

test('comments, a menu and a form open above each other, and closing each one returns the focus', async () => {
  const page = await app.visit('/work/the-last-ferry-waits')
  await page.getByTestId('work-play').tap()
  await page.getByTestId('comments-preview').tap()
  await waitForFocus(page, 'heading', /^Comments/)
  await page.getByRole('button', { name: /^Episode 2/ }).waitFor({ state: 'detached' })
  assert.match((await topLevelElements(page)).join(), /controls.*dialog "Comments/)

  const menu = page.getByRole('button', { name: 'Comment actions' }).first()
  await menu.press('Enter')
  await waitForFocus(page, 'menuitem', 'Report')
  assert.deepEqual(await topLevelElements(page), ['- dialog "Comment actions":'])
  await page.getByRole('button', { name: 'Close' }).press('Enter')
  await waitForFocus(page, 'button', 'Comment actions')

  await menu.press('Enter')
  await page.getByRole('menuitem', { name: 'Report' }).press('Enter')
  await waitForFocus(page, 'heading', 'Report comment')
  // A heading is not a control, so it must not show the browser's focus ring.
  const ring = await page.locator(':focus').evaluate(heading => getComputedStyle(heading).outlineStyle)
  assert.equal(ring, 'none')
  assert.deepEqual(await topLevelElements(page), ['- dialog "Report comment":'])
  await page.keyboard.press('Escape')
  await waitForFocus(page, 'button', 'Comment actions')
  await page.keyboard.press('Escape')
  await waitForFocus(page, 'button', /^Open comments/)
})

test('after a payment is cancelled, the focus returns to the coin pack, which was disabled during the payment', async () => {
  const page = await app.visit('/coins')
  const pack = page.getByTestId('store-topup-PACK_910')
  await pack.and(page.getByRole('button', { disabled: false })).press('Enter')
  await page.getByText('Cancel', { exact: true }).press('Enter')
  await pack.and(page.locator(':focus')).waitFor()
})

test('undoing an action returns the focus to the button of that action', async () => {
  const page = await app.visit('/work/the-last-ferry-waits')
  await page.getByRole('button', { name: 'Save series' }).press('Enter')
  await waitForFocus(page, 'button', 'Saved')
  await page.keyboard.press('Enter')
  await page.getByTestId('toast-undo').press('Enter')
  await waitForFocus(page, 'button', 'Saved')
})

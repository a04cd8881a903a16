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

/** Waits until a screen reader, or somebody at a keyboard, is there. */
const isAt = (page: Page, role: Role, name: string | RegExp) =>
  page.getByRole(role, { name }).and(page.locator(':focus')).waitFor()

/** What a screen reader finds beside or above each other, without what is in it. */
const found = async (page: Page) =>
  (await page.locator('body').ariaSnapshot()).split('\n').filter(line => line.startsWith('- '))

test('a sheet over the app begins with its heading, hides the page, and leads back to what opened it', async () => {
  const page = await app.visit('/work/the-last-ferry-waits')
  await page.getByRole('button', { name: 'More', exact: true }).tap()
  await isAt(page, 'heading', 'Synopsis')
  assert.equal(await page.locator(':focus-visible').count(), 0)
  assert.deepEqual(await found(page), ['- dialog "Synopsis":'])
  await page.getByRole('button', { name: 'Close' }).last().tap()
  await isAt(page, 'button', 'More')
})

test('comments beside a video, a menu and a form above them open and close one after the other', async () => {
  const page = await app.visit('/work/the-last-ferry-waits')
  await page.getByTestId('work-play').tap()
  await page.getByTestId('comments-preview').tap()
  await isAt(page, 'heading', /^Comments/)
  await page.getByRole('button', { name: /^Episode 2/ }).waitFor({ state: 'detached' })
  assert.match((await found(page)).join(), /controls.*dialog "Comments/)

  const menu = page.getByRole('button', { name: 'Comment actions' }).first()
  await menu.press('Enter')
  await isAt(page, 'menuitem', 'Report')
  assert.deepEqual(await found(page), ['- dialog "Comment actions":'])
  await page.getByRole('button', { name: 'Close' }).press('Enter')
  await isAt(page, 'button', 'Comment actions')

  await menu.press('Enter')
  await page.getByRole('menuitem', { name: 'Report' }).press('Enter')
  await isAt(page, 'heading', 'Report comment')
  /** Browsers draw a ring around what keys lead to; a heading is nothing to press. */
  const ring = await page.locator(':focus').evaluate(heading => getComputedStyle(heading).outlineStyle)
  assert.equal(ring, 'none')
  assert.deepEqual(await found(page), ['- dialog "Report comment":'])
  await page.keyboard.press('Escape')
  await isAt(page, 'button', 'Comment actions')
  await page.keyboard.press('Escape')
  await isAt(page, 'button', /^Open comments/)
})

test('whoever cancels a payment is back at the pack, which could not be pressed meanwhile', async () => {
  const page = await app.visit('/coins')
  const pack = page.getByTestId('store-topup-PACK_910')
  await pack.press('Enter')
  await page.getByText('Cancel', { exact: true }).press('Enter')
  await pack.and(page.locator(':focus')).waitFor()
})

test('whoever takes something back is where they did it', async () => {
  const page = await app.visit('/work/the-last-ferry-waits')
  await page.getByRole('button', { name: 'Save series' }).press('Enter')
  await isAt(page, 'button', 'Saved')
  await page.keyboard.press('Enter')
  await page.getByTestId('toast-undo').press('Enter')
  await isAt(page, 'button', 'Saved')
})

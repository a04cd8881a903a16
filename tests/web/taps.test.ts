import assert from 'node:assert/strict'
import { after, before, test } from 'node:test'
import type { Page } from 'playwright-core'
import { doubleTap } from './doubleTap'
import { openApp } from './openApp'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp({ as: 'viewer' })
})
after(() => app.close())

/** Writes down what leaves the app, which stays in front. */
const countExits = (page: Page) =>
  page.addInitScript(() => {
    window.name = ''
    window.open = () => {
      window.name += 'left '
      return null
    }
    navigator.share = async () => void window.open()
  })
const exits = (page: Page) => page.evaluate(() => window.name)

test('the second of two taps presses nothing that the first has brought', async () => {
  const page = await app.visit('/work/the-last-ferry-waits')
  await doubleTap(page.getByText('Watch Episode 1'))
  await page.getByTestId('watch-frame-page').waitFor()
  await page.waitForTimeout(300)
  const episode = page.url()
  assert.match(episode, /\/watch\//)

  await page.getByRole('button', { name: 'Minimize' }).click()
  await page.waitForURL(/\/work\//)
  await doubleTap(page.getByTestId('mini-player'))
  await page.waitForURL(/\/watch\//)
  await page.waitForTimeout(300)
  assert.equal(page.url(), episode)
})

test('a finger that goes down on a closing sheet presses nothing of the page behind it', async () => {
  const page = await app.visit('/')
  await page.setViewportSize({ width: 360, height: 800 })
  const button = page.getByRole('button', { name: 'Explore stories' })
  await button.waitFor()
  await page.waitForTimeout(400)
  const { x = 0, y = 0, width = 0, height = 0 } = (await button.boundingBox()) ?? {}
  const input = await page.context().newCDPSession(page)
  const touchPoints = [{ x: x + width / 2, y: y + height / 2 }]
  const down = () => input.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints })
  const up = () => input.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await Promise.all([down(), up(), down()])
  await button.waitFor({ state: 'detached' })
  await up()
  await page.waitForTimeout(500)
  assert.equal(new URL(page.url()).pathname, '/')
})

test('two taps leave the app once', async () => {
  const page = await app.visit('/service')
  await countExits(page)
  for (const [path, button] of [
    ['/creator-center', page.getByTestId('creator-center-open-web')],
    ['/creator/lantern-row', page.getByRole('button', { name: /^Share/ })],
  ] as const) {
    await page.goto(app.service.url + path)
    await doubleTap(button.first())
    assert.equal(await exits(page), 'left ', path)
  }
})

test('a question about a newer app takes no tap that was meant for the page, but a key at once', async () => {
  const page = await app.visit('/service')
  await page.getByRole('button', { name: 'newer-version' }).click()
  await countExits(page)
  /** As soon as it is there, which no test from outside could be sure to hit. */
  await page.addInitScript(() => {
    const observer = new MutationObserver(() => {
      const update = document.querySelector('[data-testid=version-update]')
      if (!update) return
      observer.disconnect()
      requestAnimationFrame(() => {
        update.dispatchEvent(new PointerEvent('pointerdown', { bubbles: true, pointerType: 'touch' }))
        update.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1 }))
        window.name += 'tapped '
        update.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 0 }))
      })
    })
    observer.observe(document, { childList: true, subtree: true })
  })
  await page.goto(app.service.url)
  await page.getByTestId('version-update').waitFor()
  await page.waitForFunction(() => window.name.includes('tapped'))
  assert.equal(await exits(page), 'tapped left ')
})

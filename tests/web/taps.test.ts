import assert from 'node:assert/strict'
import { after, before, test } from 'node:test'
import type { Locator, Page } from 'playwright-core'
import { series } from '../../service/content/catalog'
import { doubleTap, look, tapWithoutWaiting, tapTwice } from './doubleTap'
import { openApp } from './openApp'
import { pressOnPlayer } from './pressOnPlayer'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp({ as: 'viewer' })
})
after(() => app.close())

/** Counts in `window.name` how often another app or window would open. */
const countExits = (page: Page) =>
  page.addInitScript(() => {
    window.name = ''
    window.open = () => {
      window.name += 'left '
      return null
    }
    navigator.share = async () => void window.open()
  })
const countedExits = (page: Page) => page.evaluate(() => window.name)

test('the second of two quick taps does not press what the first one has opened', async () => {
  const page = await app.visit('/work/the-last-ferry-waits')
  for (const taps of [doubleTap, (button: Locator) => tapTwice(button, 300)]) {
    await page.goto(`${app.service.url}/work/the-last-ferry-waits`)
    await taps(page.getByTestId('work-play'))
    await page.getByTestId('watch-frame-page').waitFor()
    await page.waitForTimeout(300)
    assert.match(page.url(), /\/watch\//)
  }
  const episode = page.url()

  await pressOnPlayer(page, 'Minimize')
  await page.waitForURL(/\/work\//)
  await doubleTap(page.getByTestId('mini-player'))
  await page.waitForURL(/\/watch\//)
  await page.waitForTimeout(300)
  assert.equal(page.url(), episode)
})

test('a double tap removes only one item of a list', async () => {
  for (const [path, add, remove] of [
    ['/account/new-channel', 'Add link', 'Remove link'],
    ['/submit', 'Add episode', 'Remove episode'],
  ] as const) {
    const page = await app.visit(path)
    const left = page.getByRole('button', { name: remove })
    await page.getByRole('button', { name: add }).waitFor()
    while ((await left.count()) < 4) await page.getByRole('button', { name: add }).click()
    await tapTwice(left.first(), 100)
    assert.equal(await left.count(), 3, path)
    await tapTwice(left.first(), 300)
    assert.equal(await left.count(), 2, path)
    await tapTwice(left.first(), 600)
    assert.equal(await left.count(), 0, `${path}: whoever looks before the second tap means it`)
  }
})

test('two quick taps on a high price ask for confirmation and spend nothing', async () => {
  const page = await app.visit('/service')
  await page.route('**/api/beta/wallet', async call => {
    const response = await call.fetch()
    const { data } = await response.json()
    await call.fulfill({ response, json: { data: { ...data, balance: 5000, rewardBalance: 0 } } })
  })
  const spent: string[] = []
  await page.route(/api\/beta\/(thanks|purchases)$/, call => {
    if (call.request().method() === 'POST') spent.push(call.request().url())
    return call.continue()
  })
  const [work] = series
  for (const taps of [doubleTap, (button: Locator) => tapTwice(button, 350)]) {
    await page.goto(`${app.service.url}/watch/${work?.episodes[0]?.id}?thanks=1`)
    await page.getByTestId('thanks-amount-1000').click()
    await taps(page.getByTestId('thanks-send'))
    await page.getByText('Tap again to send 1,000 coins.').waitFor()

    await page.goto(`${app.service.url}/work/${work?.slug}/offers`)
    await taps(page.getByRole('button', { name: /^Rent for/ }).first())
    await page.getByRole('button', { name: /^Confirm · Rent for/ }).waitFor()
  }
  await page.waitForTimeout(300)
  assert.deepEqual(spent, [])
})

test('a double tap opens the comments without focusing their field', async () => {
  const page = await app.visit('/work/the-last-ferry-waits')
  await page.getByTestId('work-play').click()
  const field = page.getByTestId('comment-field')
  await tapTwice(page.getByTestId('comments-preview'), 350)
  assert.equal(await field.evaluate(one => one === document.activeElement), false)
  await page.evaluate(() => {
    window.name = ''
    document.addEventListener('click', () => (window.name = 'heard'), { capture: true })
  })
  await field.tap()
  await page.waitForFunction(() => window.name === 'heard')
})

test('quick taps on two different switches change both', async () => {
  const page = await app.visit('/account')
  // Has no state until the setting has loaded.
  const first = page.getByTestId('notification-replies').and(page.locator('[aria-checked]'))
  const second = page.getByTestId('app-analytics')
  const states = () => Promise.all([first, second].map(one => one.getAttribute('aria-checked')))
  assert.deepEqual(await states(), ['true', 'true'])
  await tapTwice(first, 100, second)
  await page.waitForTimeout(300)
  assert.deepEqual(await states(), ['false', 'false'])
})

test('tapping a second tab while the first is still rendering opens the second', async () => {
  const page = await app.visit('/service')
  // Keeps the page busy for four seconds after the shorts have rendered.
  await page.addInitScript(() => {
    const observer = new MutationObserver(() => {
      if (!document.querySelector('[data-testid=clips-feed]')) return
      observer.disconnect()
      const end = performance.now() + 4000
      while (performance.now() < end);
    })
    observer.observe(document, { childList: true, subtree: true })
  })
  await page.goto(`${app.service.url}/library`)
  await page.getByTestId('tab-clips').waitFor()
  await page.waitForTimeout(1000)
  await tapWithoutWaiting(page.getByTestId('tab-clips'), 500, page.getByTestId('tab-index'))
  await page.waitForURL(`${app.service.url}/`)
})

test('the page below a sheet can be tapped while the sheet is closing', async () => {
  const page = await app.visit('/work/the-last-ferry-waits')
  await page.getByRole('button', { name: 'More', exact: true }).click()
  await look(page)
  const search = page.getByTestId('header-search')
  const { x = 0, y = 0 } = (await search.boundingBox()) ?? {}
  await page.getByRole('button', { name: 'Close' }).last().click()
  await page.locator('[inert]').getByTestId('header-search').waitFor({ state: 'detached' })
  await page.touchscreen.tap(x + 10, y + 10)
  await page.waitForURL(/\/search/)
})

test('the space bar presses checkboxes, switches and tabs', async () => {
  for (const [path, controlOf] of [
    ['/account/new-channel', page => page.getByRole('checkbox').first()],
    ['/account', page => page.getByTestId('notification-replies').and(page.locator('[aria-checked]'))],
    ['/notification-inbox', page => page.getByRole('tab').nth(1)],
  ] satisfies [string, (page: Page) => Locator][]) {
    const page = await app.visit(path)
    const control = controlOf(page)
    const state = () => control.evaluate(one => one.ariaChecked ?? one.ariaSelected)
    const first = await state()
    await control.press('Space')
    await page.waitForTimeout(300)
    assert.notEqual(await state(), first, path)
  }
})

test('a finger that touched a sheet before it closed does not press the page behind it', async () => {
  const page = await app.visit('/')
  await page.setViewportSize({ width: 360, height: 800 })
  const button = page.getByTestId('app-reward-sheet-primary')
  await button.waitFor()
  await look(page)
  const { x = 0, y = 0, width = 0, height = 0 } = (await button.boundingBox()) ?? {}
  const input = await page.context().newCDPSession(page)
  const touchPoints = [{ x: x + width / 2, y: y + height / 2 }]
  await input.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints })
  await page.keyboard.press('Escape')
  await button.waitFor({ state: 'detached' })
  await input.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] })
  await page.waitForTimeout(500)
  assert.equal(new URL(page.url()).pathname, '/')
})

test('a tap that arrives just as the check-in succeeds does not press the button that appears there', async () => {
  const page = await app.visit('/')
  const claim = page.getByTestId('attendance-prompt-claim')
  // A sheet with a reward may open before the check-in sheet. It opens only once, so it is gone after a
  // reload.
  const reward = page.getByRole('button', { name: 'Explore stories' })
  await claim.or(reward).waitFor()
  if (await reward.isVisible()) {
    await reward.click()
    await page.reload()
  }
  await claim.waitFor()
  await look(page)
  let answer = () => {}
  const answered = new Promise<void>(resolve => (answer = resolve))
  await page.route(/api\/beta\/attendance/, async route => {
    await answered
    await route.continue()
  })
  await claim.tap()
  // Long enough that the next tap is not part of a double tap.
  await page.waitForTimeout(500)
  const { x = 0, y = 0, width = 0, height = 0 } = (await claim.boundingBox()) ?? {}
  // Simulates a slow page: the viewer touches the old button, but the page handles the tap only when another
  // button is in its place.
  await page.evaluate(
    place => {
      const at = { ...place, bubbles: true }
      const taps = [
        new PointerEvent('pointerdown', { ...at, pointerType: 'touch' }),
        new MouseEvent('click', { ...at, detail: 1 }),
      ]
      const observer = new MutationObserver(() => {
        if (!document.querySelector('[data-testid=attendance-go]')) return
        observer.disconnect()
        setTimeout(() => {
          const next = document.elementFromPoint(at.clientX, at.clientY)
          for (const tap of taps) next?.dispatchEvent(tap)
          window.name = next?.closest('[data-testid]')?.getAttribute('data-testid') ?? 'nothing'
        })
      })
      observer.observe(document, { childList: true, subtree: true })
    },
    { clientX: x + width / 2, clientY: y + height / 2 },
  )
  answer()
  await page.waitForFunction(() => window.name !== '')
  assert.equal(await page.evaluate(() => window.name), 'attendance-go')
  await page.waitForTimeout(500)
  assert.equal(new URL(page.url()).pathname, '/')
  await page.getByTestId('attendance-go').tap()
  await page.getByTestId('attendance-go').waitFor({ state: 'detached' })
})

test('a double tap opens another app or window only once', async () => {
  const page = await app.visit('/service')
  await countExits(page)
  for (const [path, button] of [
    ['/creator-center', page.getByTestId('creator-center-open-web')],
    ['/creator/lantern-row', page.getByRole('button', { name: /^Share/ })],
  ] as const) {
    await page.goto(app.service.url + path)
    await doubleTap(button.first())
    assert.equal(await countedExits(page), 'left ', path)
  }
})

test('a late response opens nothing after the viewer has gone to another page', async () => {
  const page = await app.visit('/service')
  await countExits(page)
  await page.goto(`${app.service.url}/account/switch-channel`)
  await page.getByRole('button', { name: 'Create channel' }).click()
  await page.getByTestId('field-channel-name').fill('Slow Boat')
  await page.getByTestId('field-handle').fill('slow-boat')
  await page.getByTestId('channel-terms').click()
  let answer = () => {}
  const answered = new Promise<void>(resolve => (answer = resolve))
  await page.route('**/api/beta/channels', route => answered.then(() => route.continue()))
  await page.getByTestId('channel-save').click()
  await page.getByRole('button', { name: 'Search' }).click()
  await page.waitForURL(/\/search/)
  const selected = page.waitForResponse(/studio\/selection/)
  answer()
  await selected
  await page.waitForTimeout(500)
  assert.equal(await countedExits(page), '')
  assert.match(page.url(), /\/search/)

  await page.goBack()
  await page
    .getByTestId(/^channel-/)
    .getByText('Manage')
    .click()
  await page.waitForFunction(() => window.name !== '')
  assert.equal(await countedExits(page), 'left ')
})

test('the update dialog ignores a tap that was meant for the page below, but reacts to a key at once', async () => {
  const page = await app.visit('/service')
  await page.getByRole('button', { name: 'newer-version' }).click()
  await countExits(page)
  // Taps the dialog the moment it appears. This script runs inside the page, because a tap sent from outside
  // would come too late.
  await page.addInitScript(() => {
    // The app compares the times of the tap and the dialog. With a stopped clock, the tap comes after 100 ms on
    // any machine.
    performance.now = () => 0
    const touch = new PointerEvent('pointerdown', { bubbles: true, pointerType: 'touch' })
    Object.defineProperty(touch, 'timeStamp', { value: 100 })
    const observer = new MutationObserver(() => {
      const update = document.querySelector('[data-testid=version-update]')
      if (!update) return
      observer.disconnect()
      update.dispatchEvent(touch)
      update.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 1 }))
      window.name += 'tapped '
      update.dispatchEvent(new MouseEvent('click', { bubbles: true, detail: 0 }))
    })
    observer.observe(document, { childList: true, subtree: true })
  })
  await page.goto(app.service.url)
  await page.getByTestId('version-update').waitFor()
  await page.waitForFunction(() => window.name.includes('tapped'))
  assert.equal(await countedExits(page), 'tapped left ')
})

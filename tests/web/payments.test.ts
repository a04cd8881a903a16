import assert from 'node:assert/strict'
import { after, before, test } from 'node:test'
import type { Page } from 'playwright-core'
import { series } from '../../service/content/catalog'
import { posts } from '../../service/content/posts'
import { appears } from './appears'
import { openApp } from './openApp'
import { toastOf } from './toastOf'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp()
})
after(() => app.close())

/** Opens a page for a viewer with too few coins for any episode. */
async function visitWithFewCoins(path: string, start = 'short-of-coins') {
  const page = await app.visit('/service')
  const headers = { origin: app.service.url }
  await page.request.post(`${app.service.url}/service`, { form: { start }, headers })
  await page.request.post(`${app.service.url}/api/auth/sign-in/email`, {
    data: { email: 'viewer@vorda.example', password: 'watch-it-all' },
    headers,
  })
  await page.goto(app.service.url + path)
  return page
}

const bought = async (page: Page, list: string): Promise<number[]> => {
  const { data } = await (await page.request.get(`${app.service.url}/api/beta/${list}`)).json()
  return (data.items ?? data).map((one: { coins?: number; paidCoins?: number }) => one.coins ?? one.paidCoins)
}

/** The requests that load balances, prices and offers. */
const COIN_REQUESTS =
  /\/(wallet|coin-offers|coin-packs|starter-offer|rental-settings|store-account|top-ups|public)$/

/**
 * Records which `COIN_REQUESTS` are sent after a payment. `payment` is the end of the payment's path. After
 * the payment, the first request to the path `lose` fails. With `forEver`, all requests to `lose` fail.
 */
async function watchRequestsAfterPayment(page: Page, payment: string, lose: string | null, forEver = false) {
  const read = new Set<string>()
  let paid = false
  let left = forEver ? Infinity : 1
  await page.route('**/api/**', async call => {
    const { pathname } = new URL(call.request().url())
    if (call.request().method() !== 'GET') {
      const answer = await call.fetch()
      paid ||= pathname.endsWith(payment)
      return call.fulfill({ response: answer })
    }
    if (paid && COIN_REQUESTS.test(pathname)) read.add(pathname)
    if (paid && pathname === lose && left-- > 0) {
      app.allowError('ERR_CONNECTION_RESET')
      return call.abort('connectionreset')
    }
    return call.continue()
  })
  return read
}

const [work] = series
const episode = work?.episodes.find(({ price }) => price > 0)
const post = posts.find(({ price }) => price > 0)
assert.ok(work && episode && post)

/** Each function makes a payment and returns the requests that followed it. */
const PAYMENTS = {
  'in the rental sheet': async (lose: string | null) => {
    const page = await visitWithFewCoins(`/watch/${episode.id}`)
    await page.getByTestId('sheet-pack-PACK_490').click()
    const read = await watchRequestsAfterPayment(page, '/store-purchases', lose)
    const done = appears(page, 'sheet-done')
    await page.getByText('Pay', { exact: true }).click()
    await done
    await page.getByTestId('rental-sheet').waitFor({ state: 'hidden' })
    assert.equal((await bought(page, 'top-ups')).length, 1)
    assert.deepEqual(await bought(page, 'purchases'), [episode.price])
    await page.close()
    return read
  },
  'on the coins page': async (lose: string | null) => {
    const page = await visitWithFewCoins('/coins')
    await page.getByTestId('store-topup-PACK_490').click()
    const read = await watchRequestsAfterPayment(page, '/store-purchases', lose)
    const told = appears(page, 'store-topup-receipt', '735 coins added')
    await page.getByText('Pay', { exact: true }).click()
    await told
    await page.getByTestId('coin-balance').getByText('740').waitFor()
    assert.equal((await bought(page, 'top-ups')).length, 1)
    await page.close()
    return read
  },
  'for a post': async (lose: string | null) => {
    const page = await visitWithFewCoins(`/post/${post.id}`, 'fresh')
    await page.getByTestId('post-unlock').click()
    const read = await watchRequestsAfterPayment(page, '/purchase', lose)
    await page.getByTestId('post-buy').click()
    await page.getByTestId('post-buy-sheet').waitFor({ state: 'hidden' })
    await page.getByTestId('post-unlock').waitFor({ state: 'hidden' })
    assert.deepEqual(await bought(page, 'purchased-posts'), [post.price])
    await page.close()
    return read
  },
}

for (const [where, pay] of Object.entries(PAYMENTS)) {
  test(`a payment ${where} is charged once and completed, whichever request fails after it`, async () => {
    const read = await pay(null)
    assert.ok(read.size > 0)
    for (const path of read) await pay(path)
  })
}

test('Escape closes the payment dialog, but not the rental sheet below it', async () => {
  const page = await visitWithFewCoins(`/watch/${episode.id}`)
  await page.getByTestId('sheet-pack-PACK_490').click()
  // Moves the focus out of the dialog.
  await page.getByText('Pay', { exact: true }).press('Shift+Tab')
  await page.keyboard.press('Escape')
  await page.getByText('You closed the payment window.').waitFor()
  await page.waitForTimeout(1000)
  assert.ok(await page.getByTestId('rental-sheet').isVisible())
})

test('if the balance cannot be loaded after a top-up, the sheet shows the added coins, but neither the balance nor more coin packs', async () => {
  const sheet = await visitWithFewCoins(`/watch/${episode.id}`)
  await sheet.getByTestId('sheet-pack-PACK_490').click()
  await watchRequestsAfterPayment(sheet, '/store-purchases', '/api/beta/wallet', true)
  await sheet.getByText('Pay', { exact: true }).click()
  const told = sheet.getByTestId('sheet-balance-unread')
  await told.getByText('735 coins added').waitFor()
  assert.equal(await sheet.getByText(/Balance \d|more coins needed/).count(), 0)
  assert.equal(await sheet.getByTestId('sheet-pack-PACK_490').count(), 0)

  // Closing the sheet must cancel the rental, even if the balance loads while the sheet slides out.
  let answer = () => {}
  const closed = new Promise<void>(resolve => (answer = resolve))
  await sheet.route('**/api/beta/wallet', async call => {
    await closed
    await call.continue()
  })
  const counted = sheet.waitForResponse(/beta\/wallet/)
  await sheet.getByTestId('rental-sheet-close').click()
  answer()
  await counted
  await sheet.getByTestId('rental-sheet').waitFor({ state: 'hidden' })
  assert.deepEqual(await bought(sheet, 'purchases'), [])
})

test('a top-up whose response was lost is credited automatically when the connection returns', async () => {
  const page = await visitWithFewCoins('/coins')
  await page.getByTestId('store-topup-PACK_490').click()
  app.allowError('ERR_CONNECTION_RESET')
  let dead = false
  await page.route('**/api/**', async call => {
    const pays = call.request().url().endsWith('/store-purchases')
    if (pays && !dead) await call.fetch()
    dead ||= pays
    return dead ? call.abort('connectionreset') : call.continue()
  })
  await page.getByText('Pay', { exact: true }).click()
  await page.getByTestId('coins-balance-unread').waitFor()
  await page.unroute('**/api/**')
  await page.getByText('We sorted out earlier purchases').waitFor()
  await page.getByTestId('coin-balance').getByText('740').waitFor()
  assert.equal(await page.getByText(/^Could not confirm/).count(), 0)
})

test('coins that were paid for are credited even if the app has stopped selling coins since', async () => {
  const page = await visitWithFewCoins('/coins')
  await page.getByTestId('store-topup-PACK_490').click()
  await page.getByText('Pay, but lose the answer').click()
  await page.route('**/api/config?*', async call => {
    const response = await call.fetch()
    const { data } = await response.json()
    await call.fulfill({ response, json: { data: { ...data, payments: 'UNAVAILABLE' } } })
  })
  await page.goto(`${app.service.url}/coins`)
  await page.getByTestId('coins-closed').waitFor()
  await page.getByTestId('coin-balance').getByText('740').waitFor()
})

test('an episode whose rental got no response plays, is charged once, and appears in the library', async () => {
  const page = await visitWithFewCoins('/library', 'fresh')
  await page.getByText('Your collection').waitFor()
  await page.getByTestId('header-search').first().click()
  await page.getByLabel('Search titles').fill(work.title.en)
  await page
    .getByRole('link', { name: new RegExp(`^${work.title.en}`) })
    .last()
    .click()
  await page.getByText(episode.title.en).first().click()
  await page.getByTestId('sheet-rent').click()
  await page.getByText('Not now').click()

  app.allowError('ERR_CONNECTION_RESET')
  let losing = 2
  await page.route('**/api/beta/purchases', async call => {
    if (call.request().method() !== 'POST' || losing-- <= 0) return call.fallback()
    await call.fetch()
    return call.abort('connectionreset')
  })
  await page.getByTestId('sheet-rent').click()
  await page.getByTestId('rental-sheet-close').click()
  await page.waitForFunction(() => (document.querySelector('video')?.currentTime ?? 0) > 0)
  assert.deepEqual(await bought(page, 'purchases'), [episode.price])

  for (const place of [/\/work\//, /\/search/, /\/library/]) {
    await page.goBack()
    await page.waitForURL(place)
  }
  const library = page.getByTestId('library')
  await library.getByText(work.title.en).last().waitFor({ timeout: 20_000 })
  assert.equal(await library.getByText('No purchases yet.').count(), 0)
})

test("when a test payment can't be confirmed, a toast says so on any page, and the next press does not pay again", async () => {
  const page = await visitWithFewCoins('/coins', 'test-payments')
  app.allowError('ERR_CONNECTION_RESET')
  let dead = true
  let heard: Promise<unknown> | null = page.waitForURL(({ pathname }) => pathname !== '/coins')
  await page.route('**/api/beta/top-ups/*/**', async call => {
    await call.fetch()
    await heard
    return call.abort('connectionreset')
  })
  await page.route('**/api/beta/top-ups/*', call => (dead ? call.abort('connectionreset') : call.continue()))
  const paid = page.waitForRequest(/\/confirm-test/)
  await page.getByTestId('topup-PACK_490').click()
  await paid
  await page.keyboard.press('Escape')
  await toastOf(page, /^Confirmation could not be verified/).waitFor()

  heard = null
  await page.goto(`${app.service.url}/coins`)
  await page.getByTestId('topup-PACK_910').click()
  await page.getByTestId('test-topup-error').waitFor()
  dead = false
  await page.getByTestId('coin-balance').getByText('1,665').waitFor()
  await page.getByTestId('topup-PACK_910').click()
  await page.getByTestId('test-topup-error').waitFor({ state: 'detached' })
  assert.equal((await bought(page, 'top-ups')).length, 2)
})

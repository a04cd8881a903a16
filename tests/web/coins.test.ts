import assert from 'node:assert/strict'
import { after, before, test } from 'node:test'
import type { Page } from 'playwright-core'
import { series } from '../../service/content/catalog'
import { appears } from './appears'
import { doubleTap } from './doubleTap'
import { openApp } from './openApp'
import { toastOf } from './toastOf'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp()
})
after(() => app.close())

const [work] = series
const priced = work?.episodes.filter(({ price }) => price > 0) ?? []

async function visitSignedIn(path: string) {
  const page = await app.visit('/service')
  await page.request.post(`${app.service.url}/api/auth/sign-in/email`, {
    data: { email: 'viewer@vorda.example', password: 'watch-it-all' },
    headers: { origin: app.service.url },
  })
  const read = async (address: string) =>
    (await (await page.request.get(`${app.service.url}/api/beta/${address}`)).json()).data
  /** Returns the coins of each purchase that the service has recorded. */
  const kept = async (list: 'top-ups' | 'purchases'): Promise<number[]> =>
    (await read(list)).map(({ coins }: { coins: number }) => coins)
  await page.goto(app.service.url + path)
  return { page, read, kept }
}

test('coins are credited at the next start if the store never reported the payment', async () => {
  const { page, kept } = await visitSignedIn('/coins')
  await page.getByTestId('store-topup-PACK_910').click()
  await page.getByText('Pay, but lose the answer').click()
  await page.goto(`${app.service.url}/coins`)
  await page.getByText('We sorted out earlier purchases').waitFor()
  assert.deepEqual(await kept('top-ups'), [910])
})

test('a paid top-up completes without waiting for the new balance, and does not show the old one', async () => {
  const { page } = await visitSignedIn('/coins')
  await page.getByTestId('store-topup-PACK_910').click()
  const pay = page.getByText('Pay', { exact: true })
  await pay.waitFor()
  // The response with the new balance never arrives.
  await page.route('**/api/beta/wallet', () => {})
  const told = page.getByTestId('store-topup-receipt')
  const added = appears(page, 'store-topup-receipt', '910 coins added')
  await pay.click()
  await added
  assert.equal(await told.getByText('Your coins').count(), 0)
  await told.waitFor({ state: 'hidden' })
  assert.equal(await page.getByTestId('coins-checking').count(), 0)
})

test('the layout of the coins page does not shift while a balance that failed to load is loaded again', async () => {
  const { page } = await visitSignedIn('/service')
  await page.setViewportSize({ width: 390, height: 1000 })
  app.allowError('status of 503')
  let answers = true
  await page.route('**/api/beta/wallet', call => answers && call.fulfill({ status: 503 }))
  await page.goto(`${app.service.url}/coins`)
  const failure = page.getByTestId('coins-load-error')
  await failure.waitFor()
  const place = await failure.boundingBox()
  answers = false
  await page.getByTestId('coins-retry').click()
  await page.waitForTimeout(500)
  assert.deepEqual(await failure.boundingBox({ timeout: 1000 }), place)
})

for (const [end, told] of [
  ['arrive', '910 coins added'],
  ['cannot be confirmed', /^Could not confirm your top/],
] as const) {
  test(`a toast reports coins that ${end} after the buyer has left the coins page`, async () => {
    const { page } = await visitSignedIn('/library')
    // Until the page has loaded, it has another header.
    await page.getByText('Explore stories').first().waitFor()
    // Presses the Enter key, because a tap could hit a dialog that opens at this moment.
    await page.getByTestId('header-coins').press('Enter')
    const enabled = page.getByRole('button', { disabled: false })
    await page.getByTestId('store-topup-PACK_910').and(enabled).press('Enter')
    const pay = page.getByText('Pay', { exact: true })
    await pay.waitFor()
    let answer = () => {}
    const late = new Promise<void>(resolve => (answer = resolve))
    await page.route('**/api/beta/store-purchases', async call => {
      await late
      await (end === 'arrive' ? call.continue() : call.abort())
    })
    await pay.click()
    await page.getByTestId('coins-checking').waitFor()
    // The Escape key does the same as the phone's back button.
    await page.keyboard.press('Escape')
    await page.getByTestId('coins-checking').waitFor({ state: 'hidden' })
    if (end !== 'arrive') app.allowError('net::ERR_FAILED')
    answer()
    await toastOf(page, told).waitFor()
    // Otherwise the app would credit an unconfirmed purchase during a later test.
    await page.evaluate(() => localStorage.removeItem('vorda-pretend-store'))
  })
}

test('when the price rises while the rental sheet is open, the viewer has to confirm it, and two taps charge it once', async () => {
  const [episode] = priced
  assert.ok(episode)
  const { page, kept } = await visitSignedIn(`/watch/${episode.id}`)
  const rent = page.getByTestId('sheet-rent')
  await rent.click()
  await page.getByText('Not now').click()
  episode.price += 10
  await rent.click()
  await page.getByText('No coins were charged.').waitFor()
  await page.getByText(`Rent for ${episode.price}`).last().waitFor()
  assert.deepEqual(await kept('purchases'), [])

  await doubleTap(rent)
  await page.getByText(`${episode.price} coins charged`).first().waitFor()
  assert.deepEqual(await kept('purchases'), [episode.price])
})

test("a toast reports a rental whose response arrives late, and the next episode's sheet stays open", async () => {
  const [, episode, next] = priced
  assert.ok(episode && next)
  const { page, read } = await visitSignedIn(`/watch/${episode.id}`)
  let answer = () => {}
  const late = new Promise<void>(resolve => (answer = resolve))
  await page.route('**/api/beta/purchases', async call => {
    await late
    await call.continue()
  })
  await page.getByTestId('sheet-rent').click()
  await page.getByTestId('rental-sheet-close').click()
  await page.getByText(`Episode ${next.number}`, { exact: true }).last().click()
  const ask = page.getByText(`Rent Episode ${next.number}?`)
  await ask.waitFor()
  // The viewer checks in on another phone, which changes the balance.
  await page.request.post(`${app.service.url}/api/beta/attendance/claims`, {
    data: {},
    headers: { origin: app.service.url },
  })
  answer()
  const told = toastOf(page, `${episode.title.en} · ${episode.price} coins charged`)
  await told.waitFor()
  const { balance } = await read('wallet')
  assert.match(await told.innerText(), new RegExp(`· ${balance} left$`))
  assert.ok(await ask.isVisible())
})

const inSight = (page: Page, testID: string) =>
  page.waitForFunction(id => {
    const news = document.querySelector(`[data-testid="${id}"]`)
    return news && news.getBoundingClientRect().bottom <= innerHeight
  }, testID)

test('the message about a top-up that brought no coins scrolls into view', async () => {
  const [episode] = priced
  assert.ok(episode)
  const { url } = app.service
  const service = await app.visit('/service')
  await service.request.post(`${url}/service`, {
    form: { start: 'short-of-coins' },
    headers: { origin: url },
  })
  const { page } = await visitSignedIn(`/watch/${episode.id}`)
  await page.setViewportSize({ width: 360, height: 640 })
  const pack = page.getByTestId('sheet-pack-PACK_490')
  await pack.click()
  // The coin packs are hidden while the starter offer loads. When they are back, they push the message down,
  // so the test waits for them before it checks that the message is visible.
  const offerRead = page.waitForResponse(/starter-offer/)
  await page.getByText('Fail', { exact: true }).click()
  await offerRead
  await pack.waitFor()
  await inSight(page, 'sheet-billing-help-primary')

  await page.getByTestId('sheet-billing-help-close').click()
  const id = crypto.randomUUID()
  const money = { amountMinor: 499, currency: 'USD' }
  const underReview = {
    id,
    packId: id,
    checkoutId: 'VORDA-1',
    status: 'REVIEW_REQUIRED',
    coins: 490,
    ...money,
    charged: money,
    isTest: false,
    createdAt: new Date().toISOString(),
  }
  await page.route('**/api/beta/store-purchases', call => call.fulfill({ json: { data: underReview } }))
  await pack.click()
  await page.getByText('Pay', { exact: true }).click()
  await page.getByText('This purchase was not added').waitFor()
  await inSight(page, 'sheet-topup-closed')

  await page.goto(`${url}/coins`)
  await page.getByTestId('store-topup-PACK_490').click()
  await page.getByText('Cancel', { exact: true }).click()
  await inSight(page, 'store-topup-notice')
})

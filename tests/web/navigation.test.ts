import assert from 'node:assert/strict'
import { after, before, test } from 'node:test'
import type { Page } from 'playwright-core'
import { openApp } from './openApp'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp()
})
after(() => app.close())

const isAt = (page: Page, path: string) => page.waitForURL(app.service.url + path)
const goUp = (page: Page) => page.getByRole('button', { name: 'Back' }).first().click()

for (const [link, ...places] of [
  ['/work/objection-sustained', '/'],
  ['/nowhere/at/all', '/'],
  ['/account/delete', '/account', '/my'],
] as const) {
  test(`after opening a link to ${link}, the back button leads to ${places.join(', then to ')}`, async () => {
    const page = await app.visit(link)
    // While a page's code loads, another header with the same buttons is shown.
    await page.getByRole('heading').first().waitFor()
    for (const place of places) {
      await goUp(page)
      await isAt(page, place)
    }
  })
}

test('in a wide window, a card beside the tab bar opens', async () => {
  const page = await app.visit('/')
  await page.setViewportSize({ width: 1440, height: 800 })
  const card = page.getByRole('button', { name: 'The Third Bell' }).first()
  await card.evaluate(element => element.scrollIntoView({ block: 'end' }))
  const { x, y, height } = (await card.boundingBox()) ?? assert.fail()
  await page.mouse.click(x + 10, y + height - 10)
  await page.getByTestId('work-screen').waitFor()
})

test('a page whose script fails to load can be left, and opens when the connection returns', async () => {
  app.allowError('net::ERR_FAILED')
  const page = await app.visit('/service')
  await page.route('**/lazyPages-*.js', route => route.abort())
  await page.goto(`${app.service.url}/work/objection-sustained`)
  await page.getByText("Couldn't reach VORDA.", { exact: false }).waitFor()
  await goUp(page)
  await isAt(page, '/')
  await page.getByTestId('header-search').first().click()
  await page.getByText("Couldn't reach VORDA.", { exact: false }).waitFor()
  await page.unroute('**/lazyPages-*.js')
  await page.evaluate(() => dispatchEvent(new Event('online')))
  await page.getByLabel('Search titles').waitFor()
})

test('a page that fails to render can be retried or left for the home page', async () => {
  app.allowError('findLast is not a function')
  const page = await app.visit('/')
  for (const way of ['Go to the home page', 'Try again']) {
    const card = page.getByRole('button', { name: 'The Understudy' }).first()
    await card.waitFor()
    // Makes the page fail, as on a phone whose JavaScript engine lacks `findLast`.
    await page.evaluate('findLast = Array.prototype.findLast; Array.prototype.findLast = undefined')
    await card.click()
    const wayOn = page.getByTestId('page-failed').getByRole('button', { name: way })
    await wayOn.waitFor()
    await page.evaluate('Array.prototype.findLast = findLast')
    await wayOn.click()
  }
  await page.getByRole('tab', { name: 'Community' }).waitFor()
})

test('a link to a short opens the short, and closing it opens its series', async () => {
  const { request } = await app.visit('/clips')
  const { data } = await (await request.get(`${app.service.url}/api/beta/clips?limit=1`)).json()
  const [{ id, work }] = data.items
  const page = await app.visit(`/work/${work.slug}?clip=${id}`)
  await page.getByText(work.title, { exact: false }).first().waitFor()
  await isAt(page, `/clips/${work.slug}?clip=${id}`)
  await page.getByRole('button', { name: 'Close shorts' }).click()
  await isAt(page, `/work/${work.slug}`)

  await page.goto(`${app.service.url}/work/${work.slug}?clip=${crypto.randomUUID()}`)
  await page.getByText('The short you opened isn’t available.').waitFor()
  await page.getByTestId('clip-watch').first().waitFor()
})

test('a link to a comment on a short opens the comments, and closing them removes the comment from the URL', async () => {
  const page = await app.visit('/clips')
  const read = async (path: string) =>
    (await (await page.request.get(`${app.service.url}/api/beta/clips${path}`)).json()).data
  const [, { id, work }] = (await read('?limit=2')).items
  const [comment] = (await read(`/${id}/comments?sort=TOP&limit=1`)).items
  await page.goto(`${app.service.url}/clips/${work.slug}?clip=${id}&comment=${comment.id}`)
  await page.getByText('Linked comment').waitFor()
  await page.getByTestId('close-comments').click()
  await isAt(page, `/clips/${work.slug}?clip=${id}`)
})

test('the back button returns to the previous page, and the menu button opens /my with the tab bar', async () => {
  const page = await app.visit('/support')
  await page.getByTestId('header-coins').click()
  await isAt(page, '/coins')
  await goUp(page)
  await isAt(page, '/support')
  await page.getByTestId('header-menu').click()
  await isAt(page, '/my')
  await page.getByTestId('tab-library').click()
  await isAt(page, '/library')
})

test('each tab opens its page, and closing the shorts returns to the home page', async () => {
  const page = await app.visit('/')
  await page.getByTestId('tab-library').click()
  await isAt(page, '/library')
  await page.getByTestId('tab-clips').click()
  await isAt(page, '/clips')
  await page.getByRole('button', { name: 'Close shorts' }).click()
  await isAt(page, '/')
  await page.getByText('Objection, Sustained').first().waitFor()
  await page.getByTestId('tab-library').click()
  await isAt(page, '/library')
})

test('going back to a series restores the scroll position', async () => {
  const page = await app.visit('/work/sixteen-locks')
  await page.getByTestId('rows').first().waitFor()
  const place = () =>
    page.evaluate(() => Math.max(...[...document.querySelectorAll('*')].map(({ scrollTop }) => scrollTop)))
  await page.mouse.move(195, 400)
  const twoFrames = () =>
    page.evaluate(() => new Promise(done => requestAnimationFrame(() => requestAnimationFrame(done))))
  while ((await place()) < 4000) {
    await page.mouse.wheel(0, 400)
    // The page scrolls a moment after the wheel event.
    await twoFrames()
  }
  const left = await place()
  await page.getByTestId('header-menu').last().click()
  await isAt(page, '/my')
  // The browser may lay out the series page again while another page covers it, and reset its scroll
  // position. This waits long enough for that to happen.
  await page.waitForTimeout(1000)
  await page.goBack()
  await page.getByTestId('rows').first().waitFor()
  assert.equal(await place(), left)
})

test('the Tab key moves the focus only within the page on top', async () => {
  const page = await app.visit('/work/the-understudy')
  await page.getByRole('button', { name: /^Watch Episode 4/ }).click()
  await page.getByTestId('locked-sign-in').waitFor()
  await page.keyboard.press('Tab')
  assert.equal(
    await page.getByTestId('watch-frame-page').evaluate(top => top.contains(document.activeElement)),
    true,
  )
})

test("a link to another viewer's purchase or support case says that it is not in this account", async () => {
  app.allowError('status of 404')
  const page = await app.visit('/legal')
  const data = { email: 'viewer@vorda.example', password: 'watch-it-all' }
  const headers = { origin: app.service.url }
  await page.request.post(`${app.service.url}/api/auth/sign-in/email`, { data, headers })
  for (const path of ['/purchases/x', '/checkout/x', '/thanks/x', '/support/x']) {
    await page.goto(app.service.url + path)
    await page.getByText(/We couldn.t find this .* in your account/).waitFor()
  }
  await page.context().clearCookies()
})

test('a page opened without a connection says that it could not load', async () => {
  app.allowError('net::ERR_INTERNET_DISCONNECTED')
  const page = await app.visit('/')
  const card = page.getByRole('button', { name: 'The Understudy' }).first()
  await card.waitFor()
  await page.context().setOffline(true)
  await card.click()
  await page.getByTestId('load-error').waitFor()
})

import assert from 'node:assert/strict'
import { after, before, test } from 'node:test'
import type { Locator } from 'playwright-core'
import { createLoadWaiter } from './createLoadWaiter'
import { openApp } from './openApp'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp()
})
after(() => app.close())

test("the home page shows the service's series with their posters", async () => {
  const page = await app.visit('/')
  await page.getByText('Objection, Sustained').first().waitFor()
  await page.waitForFunction(
    () => [...document.images].filter(image => image.complete && image.naturalWidth > 0).length >= 4,
  )
})

test("the next visit shows the home page's series before the service has responded", async () => {
  const page = await app.visit('/')
  await page.getByText('Latest episodes').waitFor()
  await page.route('**/api/**', () => {})
  await page.reload()
  await page.getByText('The Queen’s Taster').first().waitFor()
})

test('the home page loads neither the full list of API operations nor the state machine library', async () => {
  const page = await app.visit('/service')
  let charts = false
  await page.route('**/*.js', async route => {
    const response = await route.fetch()
    const script = await response.text()
    charts ||= script.includes('xstate')
    const body = script.replace(/(["'`])studioImageCatalog\1/, '(globalThis.wholeList = true, $&)')
    await route.fulfill({ response, body })
  })
  // The home page sends this request last, so the test waits for its response before it checks which scripts
  // have loaded.
  const notices = page.waitForResponse('**/api/notices/popups*')
  await page.goto('/')
  await notices
  assert.equal(await page.evaluate('globalThis.wholeList'), undefined)
  assert.equal(charts, false)
  await page.goto('/work/the-last-ferry-waits')
  await page.waitForFunction('globalThis.wholeList')
})

test("after returning from the list of a keyword, the keyword's link is still in view and opens the list again", async () => {
  const page = await app.visit('/')
  const link = page.getByRole('link', { name: '#Enemies to lovers' })
  for (let visits = 0; visits < 2; visits++) {
    await link.click()
    await page.getByText('#Enemies to lovers').and(page.getByRole('heading')).waitFor()
    await page.getByTestId('home-all').click()
    await link.waitFor()
    const { y = 0 } = (await link.boundingBox()) ?? {}
    assert.ok(y > 0 && y < 844, `The link stands at ${y}.`)
  }
})

test('the mouse drags a shelf without opening a card', async () => {
  const page = await app.visit('/')
  const card = page.getByRole('button', { name: 'Second Pour' }).first()
  const { x, y } = (await card.boundingBox()) ?? assert.fail()
  await page.mouse.move(x + 20, y + 20)
  await page.mouse.down()
  await page.mouse.move(x - 130, y + 20, { steps: 5 })
  await page.mouse.up()
  assert.equal((await card.boundingBox())?.x, x - 150)
  assert.equal(new URL(page.url()).pathname, '/')
})

test('when the texts of another language load late, they replace all texts on the page', async () => {
  const page = await app.visit('/')
  await page.getByText('Latest episodes').waitFor()
  await page.evaluate(() => localStorage.setItem('vorda-secure:vorda.locale', 'es'))
  let send = () => {}
  const held = new Promise<void>(resolve => (send = resolve))
  await page.route('**/i18n/messages/es', async route => {
    await held
    await route.continue()
  })
  await page.reload()
  await page.getByRole('tab', { name: 'Home' }).waitFor()
  send()
  await page.getByRole('tab', { name: 'Inicio' }).waitFor()
  assert.equal(await page.getByTestId('header-coins').getAttribute('aria-label'), 'Mis monedas y recargas')
  assert.equal(await page.locator('html').getAttribute('lang'), 'es')
  await page.evaluate(() => localStorage.removeItem('vorda-secure:vorda.locale'))
})

test('channel names are not cut off for guests with large text and a language with long words', async () => {
  const large = await openApp({ width: 360, height: 800, textScale: 1.3, locale: 'es-ES' })
  try {
    const name = (await large.visit('/channels')).getByText('Two Umbrellas', { exact: true })
    await name.waitFor()
    assert.ok(await name.evaluate(({ scrollWidth, clientWidth }) => scrollWidth <= clientWidth))
  } finally {
    await large.close()
  }
})

const MAIN_BUTTONS = [
  ['/', 'button', /^Watch episode/],
  ['/work/the-last-ferry-waits', 'button', /^Watch Episode 1$/],
  ['/creator/lantern-row', 'button', 'Sign in to follow'],
  ['/library', 'button', 'Sign in to use your library'],
  ['/coins', 'link', 'Sign in'],
  ['/sign-in', 'button', 'Continue with Google'],
] as const

/** Returns whether a button can be pressed where it is. Looks again, as the hero may just be turning. */
async function canBePressed(button: Locator, looks = 10): Promise<boolean> {
  const isUncovered = await button.evaluate(element => {
    const { left, width, top, bottom } = element.getBoundingClientRect()
    return [top + 4, bottom - 4].every(y => element.contains(document.elementFromPoint(left + width / 2, y)))
  })
  if (isUncovered || looks === 1) return isUncovered
  await button.page().waitForTimeout(300)
  return canBePressed(button, looks - 1)
}

test('with large text, the main button of each page is in view and uncovered when the page opens', async () => {
  const large = await openApp({ width: 360, height: 800, textScale: 1.5 })
  try {
    const page = await large.visit('/service')
    const answered = createLoadWaiter(page)
    const hidden = []
    for (const [path, role, name] of MAIN_BUTTONS) {
      await page.goto(path)
      const button = page.getByRole(role, { name }).first()
      await button.waitFor()
      await answered()
      if (!(await canBePressed(button))) hidden.push(path)
    }
    assert.deepEqual(hidden, [])
  } finally {
    await large.close()
  }
})

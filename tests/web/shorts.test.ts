import assert from 'node:assert/strict'
import { after, before, test } from 'node:test'
import { SAMPLE_ACCOUNTS } from '../../service/world/sampleAccounts'
import { openApp } from './openApp'
import { pressOnPlayer } from './pressOnPlayer'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp()
})
after(() => app.close())

test('a minimized episode does not cover the short behind it, and only one of the two plays', async () => {
  const page = await app.visit('/clips')
  // Lets the short play for two seconds, so that the app has to load it again at that position when the
  // viewer returns.
  await page.waitForFunction(() =>
    [...document.querySelectorAll('video')].some(video => video.currentTime > 2),
  )
  await page.getByTestId('clip-watch').first().click()
  await page.waitForFunction(() => (document.querySelector('video')?.currentTime ?? 0) > 0.5)
  // The short must continue without showing a play button while it loads.
  await page.evaluate(() =>
    new MutationObserver(() => {
      if (document.querySelector('[aria-label="Play short"]')) document.title = 'asked'
    }).observe(document, { subtree: true, attributeFilter: ['aria-label'] }),
  )
  await pressOnPlayer(page, 'Minimize')
  await page.waitForURL('**/clips')
  const bar = await page.getByRole('button', { name: 'Close the mini player' }).boundingBox()
  const field = await page.getByTestId('clip-write').first().boundingBox()
  assert.ok(bar && field && field.y + field.height <= bar.y)
  // The mini player is at the very bottom, as there is no tab bar.
  assert.ok(bar.y + bar.height > 844 - 30)

  const plays = (only: string) =>
    page.waitForFunction(wanted => {
      const playing = [...document.querySelectorAll('video')]
        .filter(video => !video.paused)
        .map(video => (video.clientHeight > 100 ? 'short' : 'episode'))
      return playing.join() === wanted
    }, only)
  await plays('short')
  assert.notEqual(await page.title(), 'asked')
  await page.getByRole('button', { name: 'Play', exact: true }).click()
  await plays('episode')
  await page
    .getByTestId('clip-tap')
    .first()
    .click({ position: { x: 100, y: 200 } })
  await plays('short')
})

test('the arrow keys seek in a short, but Enter and the space bar do not', async () => {
  const page = await app.visit('/clips')
  const time = () =>
    page.evaluate(() => Math.max(...[...document.querySelectorAll('video')].map(v => v.currentTime)))
  await page.waitForFunction(() =>
    [...document.querySelectorAll('video')].some(video => video.currentTime > 1),
  )
  await page.getByTestId('clip-tap').first().press('Enter')
  await page.getByRole('button', { name: 'Play short' }).first().waitFor()
  const start = await time()
  const timeline = page.getByTestId('clip-timeline').first()
  await timeline.focus()
  await timeline.press('ArrowRight')
  await timeline.press('Enter')
  await timeline.press('Space')
  await timeline.evaluate((element: HTMLElement) => element.click())
  assert.equal(Math.round((await time()) - start), 5)
})

test('a double tap on a short shows a heart under the finger', async () => {
  const page = await app.visit('/service')
  const [{ email, password }] = SAMPLE_ACCOUNTS
  const signIn = { data: { email, password }, headers: { origin: app.service.url } }
  await page.request.post(`${app.service.url}/api/auth/sign-in/email`, signIn)
  await page.goto(`${app.service.url}/clips`)
  await page.getByTestId('clip-tap').first().waitFor()
  // The heart appears only for a moment, so the test starts to wait for it before the taps.
  const middle = page.waitForFunction(() => {
    window.name = 'looks'
    const heart = document.querySelector('[data-testid=clip-heart]')?.getBoundingClientRect()
    return heart?.width && [heart.x + heart.width / 2, heart.y + heart.height / 2].map(Math.round)
  })
  await page.waitForFunction(() => window.name === 'looks')
  await Promise.all([1, 2].map(() => page.touchscreen.tap(110, 300)))
  assert.deepEqual(await (await middle).jsonValue(), [110, 300])
})

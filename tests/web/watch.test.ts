import assert from 'node:assert/strict'
import { after, before, test } from 'node:test'
import { sampleId } from '../../service/content/sampleId'
import { openApp } from './openApp'
import { pressOnPlayer } from './pressOnPlayer'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp()
})
after(() => app.close())

test("a finger that slides off an episode's seek bar keeps seeking, and does not pull the page down", async () => {
  const page = await app.visit('/work/the-last-ferry-waits')
  await page.getByText('Watch Episode 1').click()
  await page.waitForFunction(() => (document.querySelector('video')?.currentTime ?? 0) > 0.5)
  await pressOnPlayer(page, 'Pause')

  const bar = await page.getByTestId('player-seek').boundingBox()
  assert.ok(bar)
  const bottom = bar.y + bar.height - 2
  await page.mouse.move(bar.x + 40, bottom)
  await page.mouse.down()
  await page.mouse.move(bar.x + bar.width / 2, bottom + 300, { steps: 5 })
  await page.getByText('0:18 / 0:36').waitFor()
  await page.mouse.up()
  await page.waitForFunction(() => Math.round(document.querySelector('video')?.currentTime ?? 0) === 18)
  assert.equal((await page.getByTestId('watch-frame-page').boundingBox())?.y, 0)
})

test("an episode in landscape format shows a subtitle error without covering the player's buttons", async () => {
  const page = await app.visit('/work/light-delay')
  app.allowError('ERR_FAILED')
  await page.route('**/subtitles/**', route => route.abort())
  await page.getByTestId('work-play').click()
  // The player's buttons stay visible while the video is paused.
  await pressOnPlayer(page, 'Pause')
  const above = await page.getByTestId('player-play').locator('svg').boundingBox()
  const notice = await page.getByText('Subtitles could not load. Video playback continues.').boundingBox()
  const below = await page.getByTestId('player-clock').boundingBox()
  assert.ok(above && notice && below)
  assert.ok(above.y + above.height <= notice.y && notice.y + notice.height <= below.y)
})

test('an episode keeps playing, without being requested again, while its page is minimized and opened again', async () => {
  const page = await app.visit('/work/the-last-ferry-waits')
  await page.getByText('Watch Episode 1').click()
  await page.waitForFunction(() => (document.querySelector('video')?.currentTime ?? 0) > 0.5)
  const grants: string[] = []
  page.on('request', request => request.url().includes('/playback') && grants.push(request.url()))
  await page.evaluate(() => {
    document.querySelector('video')?.addEventListener('pause', () => void (document.title = 'paused'))
    // Records whether the width of the player changes while the page is minimized. It must not, because a new
    // layout in each frame would make the animation stutter on a phone.
    const stage = document.querySelector('[data-testid=player-stage]')
    const first = stage?.clientWidth
    const laidOut = new ResizeObserver(([now]) => {
      const width = now?.contentRect.width
      if (width && width !== first) document.body.dataset.laidOut = 'anew'
    })
    if (stage) laidOut.observe(stage)
  })

  await pressOnPlayer(page, 'Minimize')
  await page.waitForURL('**/work/the-last-ferry-waits')
  await page.getByRole('button', { name: 'Nine Minutes, The Last Ferry Waits' }).click()
  await page.getByTestId('player-stage').locator('video').waitFor()
  assert.equal(await page.locator('video').count(), 1)
  assert.notEqual(await page.title(), 'paused')
  assert.equal(await page.locator('body').getAttribute('data-laid-out'), null)
  assert.deepEqual(grants, [])
})

test('a fullscreen video returns to its page when the browser leaves fullscreen mode, as after the Escape key', async () => {
  const page = await app.visit('/work/the-last-ferry-waits')
  await page.getByText('Watch Episode 1').click()
  await pressOnPlayer(page, 'Fullscreen')
  await page.waitForFunction(() => document.fullscreenElement)
  await page.evaluate(() => document.exitFullscreen())
  await page.getByRole('dialog', { name: 'Fullscreen' }).waitFor({ state: 'detached' })
  await page.getByTestId('player-stage').locator('video').waitFor()
})

test('the episode pauses while the update dialog is open, and continues afterwards', async () => {
  const { url } = app.service
  const page = await app.visit('/work/the-last-ferry-waits')
  await page.getByText('Watch Episode 1').click()
  const playing = (wanted: boolean) =>
    page.waitForFunction(plays => document.querySelector('video')?.paused === !plays, wanted)
  await playing(true)
  await page.request.post(`${url}/service`, { form: { start: 'newer-version' }, headers: { origin: url } })
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await page.getByTestId('version-recommend').waitFor()
  await playing(false)
  await page.getByTestId('version-later').click()
  await playing(true)
})

test('the mini player never covers the play button of a series page, even if that page is opened later', async () => {
  const page = await app.visit('/work/the-last-ferry-waits')
  await page.setViewportSize({ width: 360, height: 730 })
  const standsClear = () =>
    page.waitForFunction(() => {
      const [button, bar] = ['work-play', 'mini-player'].map(id =>
        [...document.querySelectorAll(`[data-testid=${id}]`)].at(-1)?.getBoundingClientRect(),
      )
      return button && bar && button.height > 0 && button.bottom <= bar.top
    })
  await page.getByTestId('work-play').click()
  await page.waitForFunction(() => (document.querySelector('video')?.currentTime ?? 0) > 0.5)
  await pressOnPlayer(page, 'Minimize')
  await page.waitForURL('**/work/the-last-ferry-waits')
  await standsClear()
  await page.getByRole('tab', { name: 'Home' }).click()
  await page.getByTestId('header-search').first().click()
  await page.getByLabel('Search titles').fill('Understudy')
  await page
    .getByRole('link', { name: /^The Understudy/ })
    .last()
    .click()
  await page.waitForURL(/the-understudy/)
  await standsClear()
})

test('the page of an episode keeps its scroll position when the episode has loaded', async () => {
  const page = await app.visit('/work/the-last-ferry-waits')
  await page.getByTestId('work-play').waitFor()
  let answer = () => {}
  const answered = new Promise<void>(resolve => (answer = resolve))
  await page.route('**/api/**', route => answered.then(() => route.continue()))
  await page.getByTestId('work-play').click()
  const row = page.getByTestId('watch-frame-page').getByLabel(/^Episode 9/)
  await row.evaluate(element => element.scrollIntoView({ block: 'center' }))
  // The row is already in view, so this only waits until it no longer moves.
  await row.scrollIntoViewIfNeeded()
  async function place() {
    await row.waitFor()
    return Math.round((await row.boundingBox())?.y ?? NaN)
  }
  const chosen = await place()
  answer()
  await page.locator('video').waitFor()
  await page.waitForTimeout(1500)
  assert.equal(await place(), chosen)
})

test('the mouse wheel over a video, or over the notice of a locked episode, scrolls the page', async () => {
  for (const number of [1, 4]) {
    const page = await app.visit(`/watch/${sampleId('episode', 'the-last-ferry-waits', number)}`)
    await page.getByText('Report playback problem').waitFor()
    await page.mouse.move(195, 100)
    await page.mouse.wheel(0, 100)
    const list = await page.getByTestId('watch-stage-scroll').elementHandle()
    await page.waitForFunction(element => element && element.scrollTop > 0, list)
  }
})

test("with double-size text, the notice of a locked episode still fits into the player's area", async () => {
  const large = await openApp({ width: 360, height: 800, systemBars: true, textScale: 2 })
  try {
    const page = await large.visit(`/watch/${sampleId('episode', 'the-last-ferry-waits', 4)}`)
    await page.getByTestId('locked-sign-in').waitFor()
    // The notice is rendered again when the series has loaded, so the test measures it only after that. This
    // element appears at the same moment.
    await page.getByTestId('watch-stage-scroll').waitFor()
    const stage = await page.getByTestId('locked-stage').boundingBox()
    const notice = await page.getByTestId('locked-notice').boundingBox()
    assert.ok(stage && notice)
    assert.ok(stage.y <= notice.y && notice.y + notice.height <= stage.y + stage.height)
  } finally {
    await large.close()
  }
})

import assert from 'node:assert/strict'
import { after, before, test } from 'node:test'
import type { Page } from 'playwright-core'
import { GALLERY_FOLDER, openApp } from './openApp'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp({ folder: GALLERY_FOLDER })
})
after(() => app.close())

const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()
const second = (page: Page) => page.locator('video').evaluate((video: HTMLVideoElement) => video.currentTime)
const passes = (page: Page, seconds: number) =>
  page.waitForFunction(from => (document.querySelector('video')?.currentTime ?? 0) > from, seconds)

test('a video keeps playing when it moves to another view, and can be replaced by another video or a stream', async () => {
  const page = await app.visit('/player')
  await press(page, 'Play')
  await passes(page, 0.5)
  await press(page, 'To second 20')
  await passes(page, 20.2)

  await press(page, 'Show elsewhere')
  await passes(page, (await second(page)) + 0.5)
  await page.getByRole('button', { name: 'Pause' }).waitFor()

  for (const [film, told] of [
    ['Snow', /of 42 s, 960 × 540/],
    ['Snow as a stream', /of 42 s, 640 × 360/],
  ] as const) {
    await press(page, film)
    await page.getByText(told).waitFor()
    await passes(page, 0.5)
    assert.ok((await second(page)) < 15)
  }
})

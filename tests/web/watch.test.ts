import assert from 'node:assert/strict'
import { after, before, test } from 'node:test'
import { openApp } from './openApp'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp()
})
after(() => app.close())

test('an episode plays, and a finger that slides off the seek bar seeks without pulling the page down', async () => {
  const page = await app.visit('/work/the-last-ferry-waits')
  await page.getByText('Watch Episode 1').click()
  await page.waitForFunction(() => (document.querySelector('video')?.currentTime ?? 0) > 0.5)
  await page.getByRole('button', { name: 'Pause' }).click()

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
  assert.deepEqual(app.complaints, [])
})

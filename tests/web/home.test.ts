import assert from 'node:assert/strict'
import { after, before, test } from 'node:test'
import { openApp } from './openApp'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp()
})
after(() => app.close())

test('the first screen shows series of the service with their posters', async () => {
  const page = await app.visit('/')
  await page.getByText('Objection, Sustained').waitFor()
  await page.waitForFunction(
    () => [...document.images].filter(image => image.complete && image.naturalWidth > 0).length >= 4,
  )
  assert.deepEqual(app.complaints, [])
})

import assert from 'node:assert/strict'
import { after, before, test } from 'node:test'
import { openApp } from './openApp'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp({ width: 1280, height: 900 })
})
after(() => app.close())

test('a new starting state restarts the phone-sized app beside it', async () => {
  const page = await app.visit('/service/phone')
  await page.frameLocator('#phone').getByText('In Chambers').click()
  const phone = page.frame('phone') ?? assert.fail()
  await phone.waitForURL('**/watch/*')
  await page.frameLocator('#service').getByText('Viewers have only the coins').click()
  await phone.waitForURL(`${app.service.url}/`)
})

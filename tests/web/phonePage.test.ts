import assert from 'node:assert/strict'
import { after, before, test } from 'node:test'
import { openApp } from './openApp'

let app: Awaited<ReturnType<typeof openApp>>
before(async () => {
  app = await openApp({ width: 1280, height: 900 })
})
after(() => app.close())

test('the mouse drags a shelf of the phone-sized app without opening a card, and a new starting state restarts it', async () => {
  const page = await app.visit('/service/phone')
  const card = page.frameLocator('#phone').getByText('In Chambers')
  await card.hover()
  const { x, y } = (await card.boundingBox()) ?? { x: 0, y: 0 }
  await page.mouse.move(x + 150, y)
  await page.mouse.down()
  await page.mouse.move(x + 50, y, { steps: 5 })
  await page.mouse.up()
  assert.equal((await card.boundingBox())?.x, x - 100)

  const phone = page.frame('phone')
  assert.equal(phone?.url(), `${app.service.url}/`)
  await card.click()
  await phone.waitForURL('**/watch/*')
  await page.frameLocator('#service').getByText('Viewers have only the coins').click()
  await phone.waitForURL(`${app.service.url}/`)
})

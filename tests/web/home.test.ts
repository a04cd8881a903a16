import { openApp } from './openApp'

jest.setTimeout(60_000)

let app: Awaited<ReturnType<typeof openApp>>
beforeAll(async () => {
  app = await openApp()
})
afterAll(() => app.close())

test('the first screen shows series of the service with their posters', async () => {
  const page = await app.visit('/')
  const poster = page.getByRole('img', { name: 'The Queen’s Taster' })
  await poster.scrollIntoViewIfNeeded()
  await page.waitForFunction(
    () => [...document.images].filter(image => image.complete && image.naturalWidth > 0).length > 4,
  )
  expect(app.complaints).toEqual([])
})

import { arrive } from '@/platform/links/fake'
import { keepEarlyLinks, pagesAreThere, routeLink } from './routeLink'

test('links that come while the app starts are opened once there are pages', async () => {
  const open = jest.fn()
  const tellEarlyLinks = keepEarlyLinks()
  arrive('vorda-dev://coins')
  tellEarlyLinks(open)
  const routed = Promise.resolve(routeLink({ path: 'vorda-dev://search', initial: false })).then(open)
  await Promise.resolve()
  expect(routeLink({ path: 'vorda-dev://notices', initial: true })).toBe('/notices')
  expect(open).not.toHaveBeenCalled()
  pagesAreThere()
  await routed
  expect(open.mock.calls).toEqual([['/coins'], ['/search']])
})

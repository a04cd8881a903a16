import { markPagesReady, routeLink } from './routeLink'

test('a link that arrives while the app starts opens once the pages are ready', async () => {
  const open = jest.fn()
  const routed = Promise.resolve(routeLink({ path: 'vorda-dev://search', initial: false })).then(open)
  await Promise.resolve()
  expect(routeLink({ path: 'vorda-dev://notices', initial: true })).toBe('/notices')
  expect(open).not.toHaveBeenCalled()
  markPagesReady()
  await routed
  expect(open.mock.calls).toEqual([['/search']])
})

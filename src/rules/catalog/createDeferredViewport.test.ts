import { createDeferredViewport } from './createDeferredViewport'

test('renders sections that start less than half a window below the visible part', () => {
  const viewport = createDeferredViewport(800)
  const heard = jest.fn()
  const leave = viewport.subscribe(heard)
  expect([0, 1199, 1200, undefined].map(viewport.near)).toEqual([true, true, false, false])
  viewport.move(1000, 800)
  expect([2199, 2200].map(viewport.near)).toEqual([true, false])
  viewport.move(-50, 800)
  expect(viewport.near(1199)).toBe(true)

  leave()
  viewport.screenReader(true)
  expect([viewport.near(9999), viewport.near(undefined), heard.mock.calls.length]).toEqual([true, true, 2])
})

test('renders one section after another, and all of them once the viewer scrolls', () => {
  const viewport = createDeferredViewport(800, 1)
  const there = () => [0, 1, 2, 3].map(place => viewport.near(300 * place, place))
  expect(there()).toEqual([true, false, false, false])
  viewport.allowNext()
  expect(there()).toEqual([true, true, false, false])
  viewport.allowAll()
  expect(there()).toEqual([true, true, true, true])
})

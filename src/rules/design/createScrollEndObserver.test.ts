import { createScrollEndObserver, nearScrollEnd } from './createScrollEndObserver'

/** Callbacks that wait for the next layout. */
const waiting = new Set<() => void>()
const afterLayout = (measured: () => void) => {
  waiting.add(measured)
  return () => void waiting.delete(measured)
}
function layOut() {
  const measured = [...waiting]
  waiting.clear()
  measured.forEach(tell => tell())
}

test.each([
  [1500, 800, 3000, false],
  [1600, 800, 3000, true],
  [0, 800, 500, true],
  [0, 0, 500, false],
  [0, 800, 0, false],
])(
  'at scroll offset %s, with a viewport of %s and a content of %s points, the page is near its end: %s',
  (offset, viewport, content, near) => {
    expect(nearScrollEnd({ offset, viewport, content })).toBe(near)
  },
)

test('tells the subscribed lists to load more rows when the page is scrolled near its end', () => {
  const page = createScrollEndObserver(afterLayout)
  const [first, second, gone] = [jest.fn(), jest.fn(), jest.fn()]
  page.subscribe(gone)()
  const leave = page.subscribe(() => {
    first()
    leave()
  })
  page.subscribe(second)
  page.update({ content: 3000 })
  layOut()
  expect(second).not.toHaveBeenCalled()

  page.update({ viewport: 800, offset: 1600 })
  page.update({ offset: 1700 })
  expect([first, second, gone].map(list => list.mock.calls.length)).toEqual([1, 2, 0])

  const late = jest.fn()
  page.subscribe(late)
  layOut()
  expect(late).toHaveBeenCalledTimes(1)
})

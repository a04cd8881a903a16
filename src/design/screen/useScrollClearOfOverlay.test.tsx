import { act, render, screen } from '@testing-library/react-native'
import { View } from 'react-native'
import { setBottomInset } from './bottomInset'
import { PageScrollContext } from './pageScroll'
import { useScrollClearOfOverlay } from './useScrollClearOfOverlay'

/** The window of the tests is 1334 points high. The view is 50 high and starts at 1250. */
const VIEW_TOP = 1250

function Button() {
  const { ref, onLayout } = useScrollClearOfOverlay()
  return <View ref={ref} testID="button" onLayout={onLayout} />
}

const cover = (name: 'measurement' | 'miniPlayer', height: number) =>
  act(async () => setBottomInset(name, height))

/**
 * Renders a page with the button. Each time the page is scrolled, it covers only `scrolledShare` of the way
 * before the next step of the test, `stepMs` later.
 */
async function openPage(scrolledShare: number, stepMs: number) {
  const page = { offset: 0, target: 0 }
  let now = 0
  jest.spyOn(Date, 'now').mockImplementation(() => (now += stepMs))
  function scrollTo(to: number) {
    page.target = to
    page.offset += (to - page.offset) * scrolledShare
  }
  jest
    .mocked(View.prototype.measureInWindow)
    .mockImplementation(answer => answer(0, VIEW_TOP - page.offset, 300, 50))
  render(
    <PageScrollContext value={{ offset: () => page.offset, scrollTo }}>
      <Button />
    </PageScrollContext>,
  )
  await act(async () => screen.getByTestId('button').props.onLayout({}))
  return page
}

test.each([
  ['has ended', 1, 2000],
  ['is still running', 0.5, 100],
])(
  'the page scrolls a view clear of what floats over it, and back as far as nothing covers the view, when the previous scroll %s',
  async (_, scrolledShare, stepMs) => {
    const page = await openPage(scrolledShare, stepMs)
    await cover('miniPlayer', 80)
    const clearOfPlayer = page.target
    expect(clearOfPlayer).toBeGreaterThan(0)

    await cover('measurement', 180)
    expect(page.target).toBeGreaterThan(clearOfPlayer)
    await cover('measurement', 0)
    expect(page.target).toBe(clearOfPlayer)
    await cover('miniPlayer', 0)
    expect(page.target).toBe(0)
  },
)

test('the page does not scroll back if the viewer has scrolled since', async () => {
  const page = await openPage(1, 2000)
  await cover('miniPlayer', 80)
  page.offset = 30
  await cover('miniPlayer', 0)
  expect(page.offset).toBe(30)
})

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

test.each([
  ['has ended', 1],
  ['is still running', 0.5],
])(
  'the page scrolls a view clear of what floats over it, and back as far as nothing covers the view, when the previous scroll %s',
  async (_, scrolledShare) => {
    let offset = 0
    let target = 0
    function scrollTo(to: number) {
      target = to
      offset += (to - offset) * scrolledShare
    }
    jest
      .mocked(View.prototype.measureInWindow)
      .mockImplementation(answer => answer(0, VIEW_TOP - offset, 300, 50))
    render(
      <PageScrollContext value={{ offset: () => offset, scrollTo }}>
        <Button />
      </PageScrollContext>,
    )
    await act(async () => screen.getByTestId('button').props.onLayout({}))
    await cover('miniPlayer', 80)
    const clearOfPlayer = target
    expect(clearOfPlayer).toBeGreaterThan(0)

    await cover('measurement', 180)
    expect(target).toBeGreaterThan(clearOfPlayer)
    await cover('measurement', 0)
    expect(target).toBe(clearOfPlayer)
    await cover('miniPlayer', 0)
    expect(target).toBe(0)
  },
)

import { act, render, screen } from '@testing-library/react-native'
import { View } from 'react-native'
import { setBottomInset } from './bottomInset'
import { PageScrollContext } from './pageScroll'
import { useScrollClearOfOverlay } from './useScrollClearOfOverlay'

/** The window of the tests is 1334 points high. The view is 50 high and starts at 1250. */
const VIEW_TOP = 1250

let offset = 0
const scroll = { offset: () => offset, scrollTo: (to: number) => void (offset = to) }

function Button() {
  const { ref, onLayout } = useScrollClearOfOverlay()
  return <View ref={ref} testID="button" onLayout={onLayout} />
}

const cover = (name: 'measurement' | 'miniPlayer', height: number) =>
  act(async () => setBottomInset(name, height))

test('the page scrolls a view clear of what floats over it, and back only as far as nothing covers the view', async () => {
  jest
    .mocked(View.prototype.measureInWindow)
    .mockImplementation(answer => answer(0, VIEW_TOP - offset, 300, 50))
  render(
    <PageScrollContext value={scroll}>
      <Button />
    </PageScrollContext>,
  )
  await act(async () => screen.getByTestId('button').props.onLayout({}))
  await cover('miniPlayer', 80)
  const clearOfPlayer = offset
  expect(clearOfPlayer).toBeGreaterThan(0)

  await cover('measurement', 180)
  expect(offset).toBeGreaterThan(clearOfPlayer)
  await cover('measurement', 0)
  expect(offset).toBe(clearOfPlayer)
  await cover('miniPlayer', 0)
  expect(offset).toBe(0)
})

import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useReducedMotion } from 'react-native-reanimated'
import { KTab } from '../kit/KTab'
import { KTabs } from '../kit/KTabs'

jest.mock('react-native-reanimated', () => ({
  __esModule: true,
  ...jest.requireActual('react-native-reanimated'),
  useReducedMotion: jest.fn(),
}))
beforeEach(() => void jest.useFakeTimers())
afterEach(() => void jest.useRealTimers())

const tabs = (selected: string) => (
  <KTabs size="s">
    {['Episodes', 'Posts'].map(name => (
      <KTab key={name} selected={name === selected}>
        {name}
      </KTab>
    ))}
  </KTabs>
)
const layOut = (name: string, x: number, width: number) =>
  fireEvent(screen.getByRole('tab', { name }), 'layout', { nativeEvent: { layout: { x, width } } })
const wait = (ms: number) => act(() => jest.advanceTimersByTime(ms))

/** Returns the left and right edge of the underline, which is 100 wide and scaled around its centre. */
function bar() {
  const [drawn] = screen.root.findAll(({ type }) => typeof type === 'string').slice(-1)
  const [{ translateX }, { scaleX }] = drawn!.props.jestAnimatedStyle.value.transform
  return [translateX + 50 - 50 * scaleX, translateX + 50 + 50 * scaleX].map(Math.round)
}

test.each([
  ['slides', false],
  ['with reduced motion jumps', true],
])('the underline starts at the selected tab and %s to the next', (_, reducedMotion) => {
  jest.mocked(useReducedMotion).mockReturnValue(reducedMotion)
  render(tabs('Episodes'))
  layOut('Episodes', 0, 80)
  layOut('Posts', 100, 60)
  wait(20)
  expect(bar()).toEqual([0, 80])

  screen.rerender(tabs('Posts'))
  wait(50)
  const [start = 0] = bar()
  expect(start > 0 && start < 100).toBe(!reducedMotion)
  wait(250)
  expect(bar()).toEqual([100, 160])

  layOut('Posts', 100, 90)
  wait(300)
  expect(bar()).toEqual([100, 190])
})

import { act, render, screen } from '@testing-library/react-native'
import { screenCurtain } from '@/frame/screenCurtain'
import { ScreenCurtain } from './ScreenCurtain'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const isShown = () => screen.queryByTestId('screen-curtain') !== null

test.each([
  { calls: { 0: true }, gone: 2000 },
  { calls: { 0: true, 1500: true }, gone: 2000 },
  { calls: { 0: true, 300: false, 400: true }, gone: 2400 },
])(
  'when shown (true) or hidden (false) at $calls ms, the curtain is gone for good at $gone ms',
  ({ calls, gone }) => {
    render(<ScreenCurtain />)
    let now = 0
    function goTo(time: number) {
      act(() => jest.advanceTimersByTime(time - now))
      now = time
    }
    for (const [time, shown] of Object.entries(calls)) {
      goTo(Number(time))
      act(() => screenCurtain(shown))
      expect(isShown()).toBe(shown)
    }
    goTo(gone - 1)
    expect(isShown()).toBe(true)
    goTo(gone)
    expect(isShown()).toBe(false)
  },
)

test('a curtain that was requested before the component mounted is not shown', () => {
  screenCurtain(true)
  render(<ScreenCurtain />)
  expect(isShown()).toBe(false)
})

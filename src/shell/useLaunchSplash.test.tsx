import { renderHook } from '@testing-library/react-native'
import { splash } from '@/platform/splash/fake'
import { SPLASH_MAX_MS, useLaunchSplash } from './useLaunchSplash'

beforeEach(() => {
  jest.useFakeTimers()
  splash.keep()
})
afterEach(() => jest.useRealTimers())

const launch = () =>
  renderHook(({ ready }: { ready: boolean }) => useLaunchSplash(ready), { initialProps: { ready: false } })

test('the launch picture stays until the session is known', () => {
  const { rerender } = launch()
  jest.advanceTimersByTime(400)
  expect(splash.shown).toBe(true)
  rerender({ ready: true })
  expect(splash.shown).toBe(false)
})

test('it does not wait for a slow service', () => {
  launch()
  jest.advanceTimersByTime(SPLASH_MAX_MS - 1)
  expect(splash.shown).toBe(true)
  jest.advanceTimersByTime(1)
  expect(splash.shown).toBe(false)
})

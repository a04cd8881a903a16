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

test('the splash screen stays until the app is ready', () => {
  const { rerender } = launch()
  jest.advanceTimersByTime(400)
  expect(splash.shown).toBe(true)
  rerender({ ready: true })
  expect(splash.shown).toBe(false)
})

test('the splash screen hides after 1.5 seconds even when the service is slow', () => {
  launch()
  jest.advanceTimersByTime(SPLASH_MAX_MS - 1)
  expect(splash.shown).toBe(true)
  jest.advanceTimersByTime(1)
  expect(splash.shown).toBe(false)
})

import { act, renderHook } from '@testing-library/react-native'
import { createMemoryStore } from '@/platform/secureStore/fake'
import { createLastLoginMethodStore } from './createLastLoginMethodStore'
import { loadLastLoginMethod } from './lastLogin'
import { useLastLoginMethod } from './useLastLoginMethod'

jest.mock('./lastLogin', () => ({ peekLastLoginMethod: () => undefined, loadLastLoginMethod: jest.fn() }))

const KEY = 'vorda.last-login-method'

test.each([
  ['google', 'google'],
  ['Email', null],
])('reads the stored sign-in method "%s" as %s', async (stored, method) => {
  const login = createLastLoginMethodStore(createMemoryStore(new Map([[KEY, stored]])))
  expect(login.peekLastLoginMethod()).toBeUndefined()
  expect(await login.loadLastLoginMethod()).toBe(method)
  expect(login.peekLastLoginMethod()).toBe(method)
})

test('keeps the method of a new sign-in, even if an older stored method loads later', async () => {
  const store = createMemoryStore(new Map([[KEY, 'google']]))
  const login = createLastLoginMethodStore(store)
  const reading = login.loadLastLoginMethod()
  login.saveLastLoginMethod('email')
  expect(await reading).toBe('email')
  expect(store.getItem(KEY)).toBe('email')
})

test("remembers the last sign-in method until the app closes when the device can't store it", async () => {
  const locked = () => Promise.reject(new Error('locked'))
  const login = createLastLoginMethodStore({ getItemAsync: locked, setItemAsync: locked })
  expect(await login.loadLastLoginMethod()).toBeNull()
  login.saveLastLoginMethod('apple')
  expect(await login.loadLastLoginMethod()).toBe('apple')
})

test('waits at most 300 ms for the last sign-in method, and ignores it if it loads later', async () => {
  jest.useFakeTimers()
  let answer: (method: 'google') => void = () => {}
  jest.mocked(loadLastLoginMethod).mockReturnValue(new Promise(resolve => (answer = resolve)))
  const { result } = renderHook(() => useLastLoginMethod(true))
  act(() => jest.advanceTimersByTime(299))
  expect(result.current).toBeUndefined()
  act(() => jest.advanceTimersByTime(1))
  expect(result.current).toBeNull()
  await act(async () => answer('google'))
  expect(result.current).toBeNull()
  jest.useRealTimers()
})

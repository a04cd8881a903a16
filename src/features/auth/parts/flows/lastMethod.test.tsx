import { act, renderHook } from '@testing-library/react-native'
import { createMemoryStore } from '@/platform/secureStore/fake'
import { createLastLogin } from './createLastLogin'
import { loadLastLoginMethod } from './lastLogin'
import { useLastMethod } from './useLastMethod'

jest.mock('./lastLogin', () => ({ peekLastLoginMethod: () => undefined, loadLastLoginMethod: jest.fn() }))

const KEY = 'vorda.last-login-method'

test.each([
  ['google', 'google'],
  ['Email', null],
])('a stored "%s" is known as %s once it is read', async (stored, method) => {
  const login = createLastLogin(createMemoryStore(new Map([[KEY, stored]])))
  expect(login.peekLastLoginMethod()).toBeUndefined()
  expect(await login.loadLastLoginMethod()).toBe(method)
  expect(login.peekLastLoginMethod()).toBe(method)
})

test('a sign-in during the first read wins, also for whoever waits for that read', async () => {
  const store = createMemoryStore(new Map([[KEY, 'google']]))
  const login = createLastLogin(store)
  const reading = login.loadLastLoginMethod()
  login.saveLastLoginMethod('email')
  expect(await reading).toBe('email')
  expect(store.getItem(KEY)).toBe('email')
})

test('a device that keeps nothing still remembers while the app runs', async () => {
  const locked = () => Promise.reject(new Error('locked'))
  const login = createLastLogin({ getItemAsync: locked, setItemAsync: locked })
  expect(await login.loadLastLoginMethod()).toBeNull()
  login.saveLastLoginMethod('apple')
  expect(await login.loadLastLoginMethod()).toBe('apple')
})

test('buttons wait 300 ms for the mark, which then comes no more', async () => {
  jest.useFakeTimers()
  let answer: (method: 'google') => void = () => {}
  jest.mocked(loadLastLoginMethod).mockReturnValue(new Promise(resolve => (answer = resolve)))
  const { result } = renderHook(() => useLastMethod(true))
  act(() => jest.advanceTimersByTime(299))
  expect(result.current).toBeUndefined()
  act(() => jest.advanceTimersByTime(1))
  expect(result.current).toBeNull()
  await act(async () => answer('google'))
  expect(result.current).toBeNull()
  jest.useRealTimers()
})

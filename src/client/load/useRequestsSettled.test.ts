import { act, renderHook } from '@testing-library/react-native'
import { REQUESTS_TIMEOUT_MS, useRequestsSettled } from './useRequestsSettled'

beforeEach(() => void jest.useFakeTimers())
afterEach(() => void jest.useRealTimers())

const pass = (ms: number) => act(() => jest.advanceTimersByTime(ms))

test('a page appears once all its data has loaded, or after a time limit', () => {
  const { result, rerender } = renderHook(
    ({ loading, subject }: { loading: boolean; subject?: string }) =>
      useRequestsSettled([{ loading: false }, { loading }], subject),
    { initialProps: { loading: true } },
  )
  pass(2 * REQUESTS_TIMEOUT_MS)
  expect(result.current).toBe(false)

  rerender({ loading: true, subject: 'mina' })
  pass(REQUESTS_TIMEOUT_MS - 1)
  expect(result.current).toBe(false)
  pass(1)
  expect(result.current).toBe(true)

  rerender({ loading: true, subject: 'jun' })
  expect(result.current).toBe(false)
  rerender({ loading: false, subject: 'jun' })
  expect(result.current).toBe(true)
  rerender({ loading: true, subject: 'jun' })
  expect(result.current).toBe(true)
})

import { act, renderHook } from '@testing-library/react-native'
import { loadClient } from '@/client/load/loadClient'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { useFirstContentShown, useDetectFirstContent } from './firstContent'

afterEach(() => {
  jest.useRealTimers()
  loadClient.clear()
})

test('treats the first content as shown after 1.5 seconds, even if a request is still running', async () => {
  jest.useFakeTimers()
  void loadClient.prefetchQuery({ queryKey: ['slow'], queryFn: () => new Promise(() => {}) })
  const { result } = renderHook(
    () => {
      useDetectFirstContent()
      return useFirstContentShown()
    },
    { wrapper: VordaTestProvider },
  )
  await act(() => jest.advanceTimersByTimeAsync(1400))
  expect(result.current).toBe(false)
  await act(() => jest.advanceTimersByTimeAsync(200))
  expect(result.current).toBe(true)
})

import { act, renderHook } from '@testing-library/react-native'
import { sheetRegistry } from '@/design/sheet/sheetRegistry'
import { appActivity } from '@/platform/appActivity/fake'
import { secureStore } from '@/platform/secureStore'
import { useEpisodeAutoplay } from './useEpisodeAutoplay'

const KEY = 'vorda_player_autoplay_next'
const pass = async (seconds: number) => {
  for (; seconds > 0; seconds--) await act(async () => void (await jest.advanceTimersByTimeAsync(1000)))
}

function watchEnd() {
  const advance = jest.fn()
  const end = { ended: true, playable: true, held: false, advance }
  return { advance, end, ...renderHook(useEpisodeAutoplay, { initialProps: end }) }
}

beforeEach(() => void jest.useFakeTimers())

test('pauses the countdown in the background and under a sheet, and starts a new one when the episode ends again', async () => {
  const { result, rerender, advance, end } = watchEnd()
  await pass(2)
  expect(result.current).toMatchObject({ running: true, seconds: 3 })
  appActivity.change(false)
  await pass(10)
  appActivity.change(true)
  const closeSheet = sheetRegistry.add({ covers: true })
  await pass(10)
  closeSheet()
  rerender({ ...end, held: true })
  await pass(10)
  expect(result.current).toMatchObject({ running: false, seconds: 3 })

  rerender(end)
  await pass(1)
  act(() => result.current.cancel())
  await pass(10)
  expect(advance).not.toHaveBeenCalled()
  rerender({ ...end, ended: false })
  rerender(end)
  await pass(4)
  expect(advance).not.toHaveBeenCalled()
  await pass(10)
  expect(advance).toHaveBeenCalledTimes(1)
})

test('keeps an autoplay choice that the viewer makes before the stored one has loaded', async () => {
  await secureStore.setItemAsync(KEY, 'false')
  const { result } = watchEnd()
  act(() => result.current.change(true))
  await pass(1)
  expect(result.current).toMatchObject({ enabled: true, seconds: 4 })
  expect(await secureStore.getItemAsync(KEY)).toBe('true')
})

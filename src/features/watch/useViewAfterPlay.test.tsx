import { act, renderHook } from '@testing-library/react-native'
import { api } from '@/client/api'
import { useViewAfterPlay } from './useViewAfterPlay'

jest.mock('@/client/api', () => ({ api: jest.fn(async () => ({ ok: true })) }))

test('records a single view when several players play an episode past its first 3 seconds', async () => {
  jest.useFakeTimers()
  const pass = () => act(() => jest.advanceTimersByTimeAsync(2000))
  const player = { playing: true, currentTime: 2.9 }
  const other = { playing: false, currentTime: 10 }
  renderHook(() => useViewAfterPlay(player, 'EPISODE', 'e1', 'viewer 1'))
  renderHook(() => useViewAfterPlay(other, 'EPISODE', 'e1', 'viewer 1'))
  await pass()
  expect(api).not.toHaveBeenCalled()

  player.currentTime = 3
  other.playing = true
  await pass()
  expect(api).toHaveBeenCalledTimes(1)
  expect(api).toHaveBeenCalledWith('/api/views', {
    method: 'POST',
    body: { targetKind: 'EPISODE', targetId: 'e1', viewerKey: 'viewer 1', client: 'ANDROID' },
  })
})

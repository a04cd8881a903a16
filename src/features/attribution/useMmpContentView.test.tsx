import { renderHook } from '@testing-library/react-native'
import { appActivity } from '@/platform/appActivity/fake'
import { mmp } from './mmp'
import { useMmpContentView } from './useMmpContentView'

let mockFocused = true
jest.mock('expo-router', () => ({ useIsFocused: () => mockFocused }))

test('counts one view per visit, and only while the app is in the foreground', () => {
  const track = jest.spyOn(mmp, 'track').mockResolvedValue(true)
  const counted = () => track.mock.calls.splice(0).map(([, view]) => view)
  appActivity.change(false)
  const { rerender } = renderHook(
    ({ episode, special }: { episode?: string; special?: boolean }) =>
      useMmpContentView('w1', episode, special),
    { initialProps: {} },
  )
  expect(counted()).toEqual([])
  appActivity.change(true)
  appActivity.change(false)
  appActivity.change(true)
  expect(counted()).toEqual([{ workId: 'w1', contentType: 'work' }])

  mockFocused = false
  rerender({})
  mockFocused = true
  rerender({ episode: 'e1' })
  rerender({ episode: 'e2', special: true })
  expect(counted()).toEqual([
    { workId: 'w1', contentType: 'episode', episodeId: 'e1' },
    { workId: 'w1', contentType: 'special', episodeId: 'e2' },
  ])
})

import { act, renderHook } from '@testing-library/react-native'
import { StrictMode } from 'react'
import { disconnectHeadphones } from '@/platform/headphones/fake'
import { keepAwakeTags } from '@/platform/keepAwake/fake'
import type { VideoSource } from '@/platform/video'
import { players } from '@/platform/video/fake'
import { createManagedPlayer } from './parts/createManagedPlayer'
import { useManagedVideoPlayer } from './useManagedVideoPlayer'

const first = { uri: 'https://vorda.test/1.mp4' }
const second = { uri: 'https://vorda.test/2.mp4' }

/** Renders a component with a player. `seen` contains the state at each of its renders. */
async function mount(source: VideoSource | null) {
  const seen: { ready: boolean; initialized: boolean; error: unknown }[] = []
  const view = renderHook(
    (given: VideoSource | null) => {
      const { ready, initialized, error, ...rest } = useManagedVideoPlayer(given)
      seen.push({ ready, initialized, error })
      return rest
    },
    { initialProps: source, wrapper: StrictMode },
  )
  await act(async () => {})
  const player = players.find(one => one === view.result.current.player)
  if (!player) throw new Error('The component has no player.')
  return { ...view, player, seen, now: () => seen.at(-1) }
}

test('reports a source as ready only after the player has loaded that source', async () => {
  const { player, rerender, seen, now } = await mount(first)
  expect(player.source).toEqual(first)
  act(() => player.become('readyToPlay'))
  expect(now()).toMatchObject({ ready: true, initialized: true })
  act(() => player.become('loading'))
  expect(now()).toMatchObject({ ready: false, initialized: true })
  act(() => player.become('error'))
  expect(now()).toMatchObject({ ready: false, initialized: false })
  act(() => player.become('readyToPlay'))
  expect(now()).toMatchObject({ ready: true, initialized: true })

  const before = seen.length
  rerender({ ...first })
  rerender(second)
  await act(async () => {})
  expect(seen[before]).toMatchObject({ ready: true })
  expect(seen.slice(before + 2).every(({ ready, initialized }) => !ready && !initialized)).toBe(true)
  expect(player.source).toEqual(second)
  act(() => player.become('readyToPlay'))
  expect(now()).toMatchObject({ ready: true, initialized: true })
})

test('keeps the screen on only while the video plays, and pauses when headphones are unplugged', async () => {
  const { player, unmount } = await mount(first)
  expect(keepAwakeTags.size).toBe(0)
  act(() => player.play())
  expect(keepAwakeTags.size).toBe(1)
  act(disconnectHeadphones)
  expect(player).toMatchObject({ playing: false, running: false })
  unmount()
  expect(keepAwakeTags.size).toBe(0)
})

test('releases a player whose component never mounts', async () => {
  jest.useFakeTimers()
  createManagedPlayer()
  const player = players.at(-1)
  expect(player?.released).toBe(false)
  await jest.advanceTimersByTimeAsync(60_000)
  expect(player?.released).toBe(true)
  jest.useRealTimers()
})

test('returns the error of a source that does not load, and clears it for the next source', async () => {
  const { player, rerender, now } = await mount(null)
  const gone = new Error('gone')
  jest.spyOn(player, 'replaceAsync').mockRejectedValueOnce(gone)
  rerender(first)
  await act(async () => {})
  expect(now()).toMatchObject({ error: gone })
  rerender(second)
  expect(now()).toMatchObject({ error: null })
  await act(async () => {})
  expect(player.source).toEqual(second)
})

test('after unmounting, releases the player only when the current load has ended', async () => {
  const { player, result, unmount } = await mount(first)
  expect(player.released).toBe(false)
  player.play()
  let finish = () => {}
  const loading = new Promise<void>(resolve => void (finish = resolve))
  const replaceAsync = jest.spyOn(player, 'replaceAsync').mockReturnValue(loading)
  const { replace } = result.current
  const running = replace(second)
  const waiting = replace(first)
  await act(async () => {})

  unmount()
  await act(async () => {})
  expect(player).toMatchObject({ playing: false, released: false })
  finish()
  expect(await Promise.all([running, waiting, replace(second)])).toEqual([false, false, false])
  expect(replaceAsync).toHaveBeenCalledTimes(1)
  expect(player.released).toBe(true)
})

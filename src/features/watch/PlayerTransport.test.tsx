import { act, fireEvent, render, screen } from '@testing-library/react-native'
import { useState } from 'react'
import { Text, View } from 'react-native'
import { State, type PanGesture } from 'react-native-gesture-handler'
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils'
import { VordaTestProvider } from '@/design/fixtures/VordaTestProvider'
import { screenReader } from '@/platform/screenReader'
import { FakeVideoPlayer } from '@/platform/video/fake'
import { PlayerTransport, type PlayerTransportProps } from './PlayerTransport'

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

const pass = (ms: number) => act(async () => jest.advanceTimersByTime(ms))

type Options = Partial<Omit<PlayerTransportProps, 'player'>> & {
  /** True when the parent has unmounted the controls. */
  gone?: boolean
}

const seek = (player: FakeVideoPlayer, seconds: number) => void (player.currentTime = seconds)

function Stage({ player, gone, ...options }: Options & { player: FakeVideoPlayer }) {
  const [visible, setVisible] = useState(true)
  return (
    <View>
      <VordaTestProvider>
        {!gone && (
          <PlayerTransport
            player={player}
            visible={visible}
            onVisible={setVisible}
            hold={false}
            ended={false}
            onSeek={seconds => seek(player, seconds)}
            onPlay={() => player.play()}
            onInset={() => {}}
            topTools={<Text>Tools</Text>}
            {...options}
          />
        )}
      </VordaTestProvider>
    </View>
  )
}

/** Plays a video of 100 seconds from second 40, with controls 300 points wide. */
function watch(options: Options = {}, film: Partial<FakeVideoPlayer> = {}) {
  const player = Object.assign(new FakeVideoPlayer(), { currentTime: 40, duration: 100, ...film })
  player.play()
  const { rerender } = render(<Stage player={player} {...options} />)
  const surface = screen.queryByTestId('player-surface')
  if (surface) fireEvent(surface, 'layout', { nativeEvent: { layout: { width: 300 } } })
  return { player, change: (next: Options) => rerender(<Stage player={player} {...options} {...next} />) }
}

const controls = () => screen.queryByTestId('player-transport') !== null
const jumped = () => screen.queryByTestId('player-seek-label')
const touch = (what: 'Grant' | 'Move' | 'Release' | 'Terminate', x: number, type?: string) =>
  fireEvent(screen.getByTestId('player-surface'), `responder${what}`, {
    nativeEvent: { locationX: x, pageX: x, pageY: 0, ...(type && { type }) },
  })
function tap(x: number) {
  touch('Grant', x)
  touch('Release', x)
}

test('hides the controls 300 ms after a single tap, and toggles them at once for a mouse click', async () => {
  watch()
  tap(20)
  await pass(290)
  expect(controls()).toBe(true)
  await pass(10)
  expect(controls()).toBe(false)

  touch('Grant', 20, 'mousedown')
  touch('Release', 20, 'mouseup')
  expect(controls()).toBe(true)
})

test('a double tap skips back 10 seconds, each further tap adds 10, and the total is shown briefly', async () => {
  const { player } = watch()
  for (const x of [20, 20, 20]) {
    tap(x)
    await pass(200)
  }
  expect(player.currentTime).toBe(20)
  expect(jumped()).toHaveTextContent('- 20')
  expect(controls()).toBe(false)
  await pass(520)
  expect(jumped()).not.toBeNull()
  await pass(10)
  expect(jumped()).toBeNull()
  expect(controls()).toBe(false)
})

test('a drag over the video does not hide the controls', async () => {
  watch()
  touch('Grant', 20)
  touch('Move', 60)
  touch('Release', 60)
  await pass(1000)
  expect(controls()).toBe(true)
})

const ENDS: [string, (change: (next: Options) => void) => void][] = [
  ['the finger lifts', () => touch('Release', 20)],
  ['the page takes over the gesture', () => touch('Terminate', 20)],
  ['the end card replaces the controls', change => change({ ended: true })],
  ['the controls unmount', change => change({ gone: true })],
]
test.each(ENDS)('a long press plays at double speed until %s', async (_, end) => {
  const { player, change } = watch({}, { playbackRate: 1.5 })
  touch('Grant', 20)
  await pass(500)
  expect(player.playbackRate).toBe(2)
  touch('Move', 60)
  expect(player.playbackRate).toBe(2)
  end(change)
  expect(player.playbackRate).toBe(1.5)
  expect(screen.queryByText('2× ')).toBeNull()
})

/** Moves a finger along the seek bar, which is 200 points wide. */
function drag(...places: { x: number; state?: State }[]) {
  fireEvent(screen.getByTestId('player-seek'), 'layout', { nativeEvent: { layout: { width: 200 } } })
  const [first, ...rest] = places
  fireGestureHandler<PanGesture>(getByGestureTestId('player-seek'), [
    { state: State.BEGAN, x: first?.x },
    { state: State.ACTIVE, x: first?.x },
    ...rest,
  ])
}

test.each([
  ['to three quarters seeks there', 75, State.END, 150],
  ['beyond the end seeks to the end', 100, State.END, 500],
  ['that is cancelled does not seek', null, State.CANCELLED, 150],
])('a drag along the seek bar %s', async (_, target, state, x) => {
  const onSeek = jest.fn()
  watch({ onSeek })
  drag({ x: 20 }, { x }, { state, x })
  await pass(0)
  expect(onSeek.mock.calls).toEqual(target === null ? [] : [[target]])
})

test('hides the controls 3 seconds after the last action, but not while the settings are open', async () => {
  const { change } = watch()
  await pass(2900)
  fireEvent.press(screen.getByRole('button', { name: 'Forward 10 seconds' }))
  await pass(2900)
  expect(controls()).toBe(true)
  change({ hold: true })
  await pass(9000)
  expect(controls()).toBe(true)
  tap(150)
  await pass(300)
  expect(controls()).toBe(false)
  expect(screen.getByText('Tools')).toBeOnTheScreen()
})

test('keeps the controls visible for 3 seconds after they get the keyboard focus, and always while a screen reader is on', async () => {
  watch()
  await pass(2900)
  fireEvent(screen.getByTestId('player-transport'), 'focus')
  await pass(2900)
  expect(controls()).toBe(true)
  await pass(100)
  expect(controls()).toBe(false)

  screen.unmount()
  jest.spyOn(screenReader, 'isOn').mockResolvedValueOnce(true)
  watch()
  await pass(0)
  await pass(60_000)
  expect(controls()).toBe(true)
})

test.each([
  ['Back 10 seconds', 4, 100, 0],
  ['Forward 10 seconds', 95, 100, 100],
  ['Forward 10 seconds', 95, 0, 105],
])(
  'the button "%s" at second %i (video duration: %i) seeks to second %i',
  (name, currentTime, duration, target) => {
    const { player } = watch({}, { currentTime, duration })
    fireEvent.press(screen.getByRole('button', { name }))
    expect(player.currentTime).toBe(target)
  },
)

test('lets a screen reader read and change the position, pause, and hide the controls', async () => {
  const { player } = watch()
  const bar = () => screen.getByRole('adjustable', { name: 'Playback position' })
  expect(bar()).toHaveAccessibilityValue({ text: '40 seconds of 1 minute 40 seconds', now: 40, max: 100 })
  fireEvent(bar(), 'accessibilityAction', { nativeEvent: { actionName: 'decrement' } })
  expect(player.currentTime).toBe(30)
  expect(bar()).toHaveAccessibilityValue({ text: '30 seconds of 1 minute 40 seconds' })

  fireEvent.press(screen.getByRole('button', { name: 'Pause' }))
  expect(player.playing).toBe(false)
  expect(screen.getByRole('button', { name: 'Play' })).toBeOnTheScreen()

  fireEvent(screen.getByRole('button', { name: 'Hide controls' }), 'click', {})
  expect(controls()).toBe(false)
  expect(screen.getByRole('button', { name: 'Show controls' })).toBeOnTheScreen()
})

test.each([
  ['ArrowLeft', 30],
  ['ArrowRight', 50],
])('the key %s on the seek bar at second 40 seeks to second %i', (key, second) => {
  const { player } = watch()
  fireEvent(screen.getByTestId('player-seek'), 'keyDown', { nativeEvent: { key } })
  expect(player.currentTime).toBe(second)
})

test('does not ask the player for its position in fullscreen while the controls are hidden', async () => {
  const { player } = watch({ fullscreen: true })
  await pass(4000)
  expect(controls()).toBe(false)
  const read = jest.fn(() => 44)
  Object.defineProperty(player, 'currentTime', { get: read })
  await pass(5000)
  expect(read).not.toHaveBeenCalled()
})

test('shows a spinner without interruption until the video starts, and a play button only when it is paused', async () => {
  const player = new FakeVideoPlayer()
  render(<Stage player={player} />)
  const button = () => screen.queryByTestId('player-play')?.props.accessibilityLabel
  const waits = async () => {
    await pass(250)
    expect(screen.getByRole('progressbar', { name: 'Loading' })).toBeOnTheScreen()
    expect(button()).toBeUndefined()
  }
  await waits()
  for (const status of ['loading', 'readyToPlay', 'loading', 'readyToPlay'] as const) {
    act(() => player.become(status))
    await waits()
  }
  act(() => player.play())
  expect(button()).toBe('Pause')
  fireEvent.press(screen.getByRole('button', { name: 'Pause' }))
  expect(button()).toBe('Play')

  act(() => player.become('loading'))
  act(() => player.become('readyToPlay'))
  await waits()
  await pass(50)
  expect(button()).toBe('Play')
})

test('keeps the skip buttons usable while the video loads after a skip', async () => {
  const { player } = watch()
  const forward = screen.getByRole('button', { name: 'Forward 10 seconds' })
  for (const status of ['loading', 'readyToPlay', 'loading'] as const) {
    fireEvent.press(forward)
    act(() => player.become(status))
  }
  expect(player.currentTime).toBe(70)
  expect(screen.getByRole('button', { name: 'Forward 10 seconds' })).toBe(forward)
  expect(screen.queryByRole('button', { name: /^(Play|Pause)$/ })).toBeNull()
})

test('shows a spinner and keeps the seek bar while the video loads more data', async () => {
  const { player } = watch()
  act(() => player.become('loading'))
  await pass(0)
  expect(screen.getByRole('progressbar', { name: 'Loading' })).toBeOnTheScreen()
  expect(screen.queryByTestId('player-play')).toBeNull()
  expect(controls()).toBe(true)
})

import { fireEvent, render, screen } from '@testing-library/react-native'
import { EventEmitter } from 'expo'
import { createElement } from 'react'
import { appActivity } from '../appActivity/fake'
import { headphones } from '../headphones/index'
import { players } from './fake'
import { createVideoPlayer, VideoView } from './index'

const mockPhone = { call: false }

jest.mock('../appActivity', () => jest.requireActual<object>('../appActivity/fake'))
jest.mock('expo', () => {
  const expo = jest.requireActual<{ EventEmitter: typeof EventEmitter }>('expo')
  const native = Object.assign(new expo.EventEmitter(), { othersAreHeard: () => mockPhone.call })
  return { ...expo, requireOptionalNativeModule: () => native }
})
jest.mock('expo-video', () => {
  const { createVideoPlayer: create } = jest.requireActual<typeof import('./fake')>('./fake')
  return {
    createVideoPlayer: () => Object.assign(create(), { volume: 1, status: 'readyToPlay' }),
    VideoView: 'VideoView',
  }
})

/** Starts a video. Returns its player, a listener for pauses by headphones, and ways to simulate the phone. */
function open() {
  jest.useFakeTimers()
  Object.assign(mockPhone, { call: false })
  createVideoPlayer()
  const player = players.at(-1)!
  const onPause = jest.fn()
  headphones.onPause(onPause)
  player.play()
  return {
    player,
    onPause,
    /** Simulates headphones that start the video. */
    start() {
      player.playing = true
      player.emit('playingChange', { isPlaying: true })
    },
    pass: () => jest.advanceTimersByTime(1000),
  }
}

test('reports a pause by headphones, but not when the video stops because of a call, at its end or while loading', () => {
  const { player, onPause, start, pass } = open()
  player.stop()
  start()
  pass()
  mockPhone.call = true
  player.stop()
  pass()
  mockPhone.call = false
  start()
  player.status = 'idle'
  player.stop()
  pass()
  expect(onPause).not.toHaveBeenCalled()

  player.status = 'readyToPlay'
  start()
  player.stop()
  pass()
  expect(onPause).toHaveBeenCalledTimes(1)
})

test('headphones can start a paused video, but not while the app is in the background', () => {
  const { player, start } = open()
  player.pause()
  start()
  expect(player.running).toBe(true)
  player.pause()
  appActivity.change(false)
  start()
  expect(player).toMatchObject({ playing: false, running: false })
  appActivity.change(true)
})

test('play and pause reach the native player', () => {
  const { player } = open()
  expect(player.playing).toBe(true)
  player.pause()
  expect(player.playing).toBe(false)
})

test('keeps the pitch of voices when the viewer changes the speed', () => {
  expect(open().player).toMatchObject({ preservesPitch: true })
})

test('restores the volume after a notification has halved it', () => {
  const { player } = open()
  Reflect.set(player, 'volume', 0.5)
  Reflect.apply(player.emit, player, ['volumeChange', { volume: 0.5 }])
  expect(player).toMatchObject({ volume: 1 })
})

test('reports when a video shows its first picture', () => {
  const player = createVideoPlayer()
  const onFirstFrame = jest.fn()
  render(createElement(VideoView, { player, onFirstFrame, testID: 'view' }))
  const view = screen.getByTestId('view')
  expect(view.props.player).toBe(player)
  fireEvent(view, 'firstFrameRender')
  expect(onFirstFrame).toHaveBeenCalledTimes(1)
})

test("shows a video undistorted and without Android's own controls", () => {
  const player = createVideoPlayer()
  const view = render(createElement(VideoView, { player, testID: 'view' }))
  expect(screen.getByTestId('view').props).toMatchObject({ contentFit: 'contain', nativeControls: false })
  view.rerender(createElement(VideoView, { player, testID: 'view', fit: 'cover', controls: true }))
  expect(screen.getByTestId('view').props).toMatchObject({ contentFit: 'cover', nativeControls: true })
})

test('reports the end of a video, but not when the player has none', () => {
  const { player } = open()
  const onEnd = jest.fn()
  player.addListener('playToEnd', onEnd)
  player.emit('playToEnd')
  expect(onEnd).not.toHaveBeenCalled()
  player.duration = 60
  player.emit('playToEnd')
  expect(onEnd).toHaveBeenCalledTimes(1)
})

import {
  createVideoPlayer as createNativePlayer,
  VideoView as NativeView,
  type VideoPlayer as NativePlayer,
} from 'expo-video'
import { appActivity } from '../appActivity'
import { reportUnrequestedPause } from '../headphones'
import type { VideoPlayer, VideoViewProps } from './types'

export type * from './types'

/**
 * Delay before `checkUnrequestedPause` checks whether headphones paused the video. During this time,
 * the app may notice another cause, such as moving to the background or sound from another app.
 */
const PAUSE_CHECK_MS = 500

/** The native player of each player. It is the same object, but `VideoView` needs its native type. */
const nativePlayers = new WeakMap<VideoPlayer, NativePlayer>()

/** Creates a player without a source. */
export function createVideoPlayer(): VideoPlayer {
  const native = createNativePlayer(null)
  // Keeps the pitch of voices at every speed.
  native.preservesPitch = true
  // The app keeps the screen on itself, because the player would do so even while nothing plays.
  native.keepScreenOnWhilePlaying = false
  // How many seconds the player loads ahead.
  native.bufferOptions = { preferredForwardBufferDuration: 30 }
  const addListener = native.addListener.bind(native)
  const play = native.play.bind(native)
  const pause = native.pause.bind(native)
  // The native player also emits `playToEnd` when it has no source. Listeners do not get that event.
  native.addListener = (name, listener) => {
    const atRealEnd = () => {
      if (native.duration > 0) Reflect.apply(listener, native, [])
    }
    return addListener(name, name === 'playToEnd' ? atRealEnd : listener)
  }
  const player = Object.assign(native, {
    // True from `play` until `pause`, even while the video has stopped for another reason.
    running: false,
    play(): void {
      player.running = true
      play()
    },
    pause(): void {
      player.running = false
      pause()
    },
  })
  // Headphones, a watch or a car can play and pause the video without the app. If they play it while the app
  // is in the background, the video is paused again, because the viewer can't see it.
  addListener('playingChange', ({ isPlaying }) => {
    if (!isPlaying) setTimeout(checkUnrequestedPause, PAUSE_CHECK_MS)
    else if (appActivity.isActive()) player.running = true
    else player.pause()
  })
  /**
   * A video that is ready and `running`, but not playing, was paused by headphones or by another app. Players
   * are paused before their release, so the properties of a released one, which would throw, aren't read.
   */
  function checkUnrequestedPause() {
    if (player.running && !native.playing && native.status === 'readyToPlay') reportUnrequestedPause()
  }
  // On Android 7, each notification sound halves the volume permanently. The app never changes the volume, so
  // this resets it.
  addListener('volumeChange', ({ volume }) => {
    if (volume < 1) native.volume = 1
  })
  nativePlayers.set(player, native)
  return player
}

/** Draws the video in a texture view, so that it fades, moves and is clipped like other views. */
export function VideoView({
  player,
  fit = 'contain',
  onFirstFrame,
  controls = false,
  ...rest
}: VideoViewProps) {
  return (
    <NativeView
      {...rest}
      player={nativePlayers.get(player)}
      contentFit={fit}
      onFirstFrameRender={onFirstFrame}
      nativeControls={controls}
      fullscreenOptions={{ enable: false }}
      surfaceType="textureView"
    />
  )
}

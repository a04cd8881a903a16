import {
  createVideoPlayer as createNativePlayer,
  VideoView as NativeView,
  type VideoPlayer as NativePlayer,
} from 'expo-video'
import { appActivity } from '../appActivity'
import { reportUnrequestedPause } from '../headphones'
import type { VideoPlayer, VideoViewProps } from './types'

export type * from './types'

/** By then an app that is left has paused its videos itself, and another one that takes the sound is heard. */
const STANDSTILL_MS = 500

const natives = new WeakMap<VideoPlayer, NativePlayer>()

/** A player without a source. */
export function createVideoPlayer(): VideoPlayer {
  const native = createNativePlayer(null)
  /** Voices keep their height at every speed. */
  native.preservesPitch = true
  /** It would hold the screen also while nothing plays; the app holds it itself. */
  native.keepScreenOnWhilePlaying = false
  native.bufferOptions = { preferredForwardBufferDuration: 30 }
  const addListener = native.addListener.bind(native)
  const play = native.play.bind(native)
  const pause = native.pause.bind(native)
  /** A player whose source is taken away, or that never had one, reports the end of it too. */
  native.addListener = (name, listener) => {
    const atRealEnd = () => {
      if (native.duration > 0) Reflect.apply(listener, native, [])
    }
    return addListener(name, name === 'playToEnd' ? atRealEnd : listener)
  }
  const player = Object.assign(native, {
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
  /** Earphones, a watch and a car play and pause behind the app's back. What they start while it is away has no picture. */
  addListener('playingChange', ({ isPlaying }) => {
    if (!isPlaying) setTimeout(lookWhy, STANDSTILL_MS)
    else if (appActivity.isActive()) player.running = true
    else player.pause()
  })
  function lookWhy() {
    if (player.running && !native.playing && native.status === 'readyToPlay') reportUnrequestedPause()
  }
  /** Under Android 7 each sound of a notification halves the volume for good. The app itself never changes it. */
  addListener('volumeChange', ({ volume }) => {
    if (volume < 1) native.volume = 1
  })
  natives.set(player, native)
  return player
}

/** Drawn among the other views, so that it fades, folds and is clipped as they are. */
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
      player={natives.get(player)}
      contentFit={fit}
      onFirstFrameRender={onFirstFrame}
      nativeControls={controls}
      fullscreenOptions={{ enable: false }}
      surfaceType="textureView"
    />
  )
}

import {
  createVideoPlayer as createNativePlayer,
  VideoView as NativeView,
  type VideoPlayer as NativePlayer,
} from 'expo-video'
import type { VideoPlayer, VideoViewProps } from './types'

export type * from './types'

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

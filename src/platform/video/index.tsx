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
  const player = createNativePlayer(null)
  const addListener = player.addListener.bind(player)
  /** A player whose source is taken away, or that never had one, reports the end of it too. */
  player.addListener = (name, listener) => {
    const atRealEnd = () => {
      if (player.duration > 0) Reflect.apply(listener, player, [])
    }
    return addListener(name, name === 'playToEnd' ? atRealEnd : listener)
  }
  natives.set(player, player)
  return player
}

/** Drawn among the other views, so that it fades, folds and is clipped as they are. */
export function VideoView({ player, fit = 'contain', style, onFirstFrame }: VideoViewProps) {
  return (
    <NativeView
      player={natives.get(player)}
      contentFit={fit}
      style={style}
      onFirstFrameRender={onFirstFrame}
      nativeControls={false}
      fullscreenOptions={{ enable: false }}
      surfaceType="textureView"
    />
  )
}

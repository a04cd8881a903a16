import { EventEmitter } from 'expo'
import { View } from 'react-native'
import type {
  AudioTrack,
  VideoPlayer,
  VideoPlayerEvents,
  VideoSource,
  VideoStatus,
  VideoTrack,
  VideoViewProps,
} from './types'

export type * from './types'

/** Loads nothing by itself: the test says when its source is ready. */
export class FakeVideoPlayer extends EventEmitter<VideoPlayerEvents> implements VideoPlayer {
  source: VideoSource | null = null
  released = false
  status: VideoStatus = 'idle'
  playing = false
  running = false
  currentTime = 0
  duration = 0
  playbackRate = 1
  muted = false
  loop = false
  timeUpdateEventInterval = 0
  bufferOptions = {}
  audioTrack: AudioTrack | null = null
  availableAudioTracks: AudioTrack[] = []
  videoTrack: VideoTrack | null = null

  play() {
    this.running = true
    this.#run(true)
  }

  pause() {
    this.running = false
    this.stop()
  }

  /** As at its end, after an error or by the system: nobody told it to pause. */
  stop() {
    this.#run(false)
  }

  async replaceAsync(source: VideoSource | null) {
    this.source = source
    this.become(source ? 'loading' : 'idle')
  }

  release() {
    this.released = true
  }

  become(status: VideoStatus, message?: string) {
    this.status = status
    this.emit('statusChange', { status, error: message === undefined ? undefined : { message } })
  }

  #run(isPlaying: boolean) {
    if (this.playing === isPlaying) return
    this.playing = isPlaying
    this.emit('playingChange', { isPlaying })
  }
}

/** All players that the tests of a file have made, in order. */
export const players: FakeVideoPlayer[] = []

export function createVideoPlayer(): FakeVideoPlayer {
  const player = new FakeVideoPlayer()
  players.push(player)
  return player
}

export const VideoView = ({ style }: VideoViewProps) => <View testID="video" style={style} />

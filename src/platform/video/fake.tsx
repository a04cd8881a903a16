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

/** A player that loads nothing. Tests call `become` to change its status. */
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
    this.#setPlaying(true)
  }

  pause() {
    this.running = false
    this.stop()
  }

  /** Simulates a video that stops by itself: at its end, after an error or because the system stops it. */
  stop() {
    this.#setPlaying(false)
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

  #setPlaying(isPlaying: boolean) {
    if (this.playing === isPlaying) return
    this.playing = isPlaying
    this.emit('playingChange', { isPlaying })
  }
}

/** All players that were created in a test file, in order. */
export const players: FakeVideoPlayer[] = []

export function createVideoPlayer(): FakeVideoPlayer {
  const player = new FakeVideoPlayer()
  players.push(player)
  return player
}

export const VideoView = ({ style }: VideoViewProps) => <View testID="video" style={style} />

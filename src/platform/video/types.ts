import type { StyleProp, ViewStyle } from 'react-native'

export interface VideoSource {
  uri: string
  headers?: Readonly<Record<string, string>>
  /** Required if the address doesn't end with the extension of its format. */
  contentType?: 'hls'
}

/** A playing video that waits for data is also "loading". A video that has ended is "idle". */
export type VideoStatus = 'idle' | 'loading' | 'readyToPlay' | 'error'

export interface AudioTrack {
  id?: string
  language: string
  label: string
  name?: string
}

export interface VideoTrack {
  size: { width: number; height: number }
}

export type VideoPlayerEvents = {
  timeUpdate(event: { currentTime: number }): void
  playingChange(event: { isPlaying: boolean }): void
  statusChange(event: { status: VideoStatus; error?: { message: string } }): void
  /** Called when the duration and the tracks of a new source are known. */
  sourceLoad(event: { duration: number }): void
  /** Also called at the end of each repetition of a looping video. */
  playToEnd(): void
  playbackRateChange(event: { playbackRate: number }): void
  availableAudioTracksChange(event: { availableAudioTracks: AudioTrack[] }): void
  audioTrackChange(event: { audioTrack: AudioTrack | null }): void
  videoTrackChange(event: { videoTrack: VideoTrack | null }): void
}

/** A video player, which also plays without a view. Positions and durations are in seconds. */
export interface VideoPlayer {
  readonly status: VideoStatus
  /** False while the video is paused, and while it waits for data. */
  readonly playing: boolean
  /**
   * True from `play` until `pause`, also when headphones, a watch or a car control the player. Stays true
   * when the video stops for another reason, such as its end, an error or the app moving to the background.
   */
  readonly running: boolean
  currentTime: number
  /** 0 until the duration is known. */
  readonly duration: number
  playbackRate: number
  muted: boolean
  loop: boolean
  /** Seconds between two `timeUpdate` events. 0 turns them off. */
  timeUpdateEventInterval: number
  /** `preferredForwardBufferDuration` is how many seconds the player loads ahead. */
  bufferOptions: { preferredForwardBufferDuration?: number }
  audioTrack: AudioTrack | null
  readonly availableAudioTracks: AudioTrack[]
  readonly videoTrack: VideoTrack | null
  play(): void
  pause(): void
  /** Replaces the source, or removes it. `status` shows when the new source is ready. */
  replaceAsync(source: VideoSource | null): Promise<void>
  /** Destroys the player. */
  release(): void
  addListener<Name extends keyof VideoPlayerEvents>(
    name: Name,
    listener: VideoPlayerEvents[Name],
  ): { remove(): void }
}

export interface VideoViewProps {
  /** The player to show. Showing it in another view doesn't interrupt the video. */
  player: VideoPlayer
  fit?: 'contain' | 'cover'
  style?: StyleProp<ViewStyle>
  /** Called when the view shows the first frame of a source. */
  onFirstFrame?: () => void
  /** True to show the platform's own controls over the picture. */
  controls?: boolean
  accessibilityLabel?: string
  testID?: string
}

import type { StyleProp, ViewStyle } from 'react-native'

export interface VideoSource {
  uri: string
  headers?: Readonly<Record<string, string>>
  /** Named where the address does not end in its format. */
  contentType?: 'hls'
}

/** A running video that waits for data is "loading" as well; one that has ended is "idle". */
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
  /** The player knows how long its new source is and what it holds. */
  sourceLoad(event: { duration: number }): void
  /** Also at each repetition of a video that loops. */
  playToEnd(): void
  playbackRateChange(event: { playbackRate: number }): void
  availableAudioTracksChange(event: { availableAudioTracks: AudioTrack[] }): void
  audioTrackChange(event: { audioTrack: AudioTrack | null }): void
  videoTrackChange(event: { videoTrack: VideoTrack | null }): void
}

/** Plays with or without a view that shows it. Places and durations are in seconds. */
export interface VideoPlayer {
  readonly status: VideoStatus
  /** False also while a running video waits for data. */
  readonly playing: boolean
  /**
   * Told to play, and not to pause since, here or with earphones, a watch or a car. It stays true when the video stops
   * for another reason: at its end, after an error, or because the app leaves the front or loses the sound.
   */
  readonly running: boolean
  currentTime: number
  /** Not above 0 while unknown. */
  readonly duration: number
  playbackRate: number
  muted: boolean
  loop: boolean
  /** How often it tells the time, in seconds; never at 0. */
  timeUpdateEventInterval: number
  /** How many seconds it loads ahead. */
  bufferOptions: { preferredForwardBufferDuration?: number }
  audioTrack: AudioTrack | null
  readonly availableAudioTracks: AudioTrack[]
  readonly videoTrack: VideoTrack | null
  play(): void
  pause(): void
  /** Hands over the next source, or none. Whether it plays is told by the status. */
  replaceAsync(source: VideoSource | null): Promise<void>
  /** Ends the player for good. */
  release(): void
  addListener<Name extends keyof VideoPlayerEvents>(
    name: Name,
    listener: VideoPlayerEvents[Name],
  ): { remove(): void }
}

export interface VideoViewProps {
  /** It goes on at its place when another view shows it. */
  player: VideoPlayer
  fit?: 'contain' | 'cover'
  style?: StyleProp<ViewStyle>
  /** The view shows the first picture of a source. */
  onFirstFrame?: () => void
  /** The platform's own controls over the picture. */
  controls?: boolean
  accessibilityLabel?: string
  testID?: string
}

/**
 * The part of a TV receiver's API that the app uses. `src/platform/tv` implements it with the casting
 * package.
 */

export type CastTextTrack = Readonly<{
  id: number
  type: 'text'
  subtype: 'subtitles'
  /** URL of the subtitle file. */
  contentId: string
  contentType: 'text/vtt'
  language: string
  name: string
}>

export type CastMediaInfo = Readonly<{
  contentId: string
  contentUrl: string
  contentType: string
  streamType: 'buffered'
  /** In seconds. Missing when unknown. */
  streamDuration?: number
  /** Missing when the receiver has to detect the format. */
  hlsSegmentFormat?: 'fmp4'
  hlsVideoSegmentFormat?: 'fmp4'
  metadata: Readonly<{ type: 'tvShow'; title: string }>
  mediaTracks?: readonly CastTextTrack[]
}>

export type CastMediaStatus = Readonly<{
  mediaInfo?: Readonly<{ contentId?: string | null }> | null
  playerState?: string | null
  /** Why an idle receiver stopped. */
  idleReason?: string | null
  /** Seconds. */
  streamPosition?: number | null
}>

type Subscription = Readonly<{ remove: () => void }>

export interface CastClient {
  loadMedia(request: {
    mediaInfo: CastMediaInfo
    /** Seconds. */
    startTime: number
    autoplay: boolean
  }): Promise<unknown>
  /** An empty list turns subtitles off. */
  setActiveTrackIds(ids: number[]): Promise<unknown>
  getMediaStatus(): Promise<CastMediaStatus | null>
  onMediaStatusUpdated(listener: (status: CastMediaStatus | null) => void): Subscription
  onMediaProgressUpdated(listener: (seconds: number) => void, intervalSeconds: number): Subscription
}

export type CastSession = Readonly<{ id: string; client: CastClient }>

export interface CastSessionManager<Session extends Readonly<{ id: string }> = CastSession> {
  getCurrentCastSession(): Promise<Session | null>
  onSessionStarted(listener: (session: Session) => void): Subscription
  onSessionResumed(listener: (session: Session) => void): Subscription
  onSessionEnded(listener: () => void): Subscription
}

import type { Playback } from '@/contract/works'
import { episodeStart } from '@/rules/playback/episodeProgress'
import { MAX_PROGRESS_SECONDS, type ProgressRecord } from './progressRecord'

export const LOCAL_PROGRESS_INTERVAL_MS = 5_000
export const SERVER_PROGRESS_INTERVAL_MS = 15_000

/** What a session reads of the playback grant. */
export type ProgressGrant = Pick<
  Playback,
  | 'episodeId'
  | 'mediaVersionId'
  | 'durationSeconds'
  | 'progressSeconds'
  | 'progressRevision'
  | 'progressWriteId'
>

/**
 * "queued" waits in the journal for its send, "pending" for another try after a failed one; "failed" is
 * neither with the service nor in the journal.
 */
export type SaveState = 'saved' | 'queued' | 'pending' | 'failed'

/** The viewer's position in one episode, from one playback grant until the next. */
export interface ProgressSession {
  /** The second to resume at. It never fails. */
  ready: Promise<number>
  /** The viewer has gone on elsewhere since this phone last saved or read their place: what its player shows is old. */
  isOvertaken: boolean
  /** `throttled` marks the regular captures of running playback; `played` is false until the viewer plays or seeks. */
  capture(seconds: number, throttled?: boolean, played?: boolean): Promise<void>
  /** The player starts here instead, so this position needs no saving. */
  adoptResume(seconds: number): void
  /** Tells the state at once and at every change, until the returned function is called. */
  subscribe(listener: (state: SaveState) => void): () => void
  retry(): Promise<void>
  /** Waits until the position is safe and fails when it is not. */
  checkpoint(): Promise<void>
  state(): SaveState
  /** False while the service takes nothing from this session. */
  canRetry(): boolean
  close(): void
}

/** A session's place among the others of its viewer. */
export interface SessionPlace {
  userId: string
  scope: string
  /** False once the episode was opened anew or the account changed. Such a session changes nothing any more. */
  isCurrent(): boolean
  leave(): void
  /** By scope, the newest position that the service has not acknowledged. */
  unsent: Map<string, ProgressRecord>
  /** By scope, what the service held at its last answer, to a save or to a request for the episode. */
  held: Map<string, HeldProgress>
}

export type HeldProgress = Pick<ProgressGrant, 'progressSeconds' | 'progressWriteId'> & {
  progressRevision: number
}

/**
 * The whole second that is saved for a position, or null when it is none. Rounded down, the end of most episodes would be
 * a place just before it, from which they play on.
 */
export function savedSecond(seconds: number, { durationSeconds }: ProgressGrant): number | null {
  if (!Number.isFinite(seconds) || seconds < 0 || !(durationSeconds > 0)) return null
  const isEnd = seconds > 0 && episodeStart(seconds, durationSeconds) === 0
  return Math.min(isEnd ? Math.ceil(durationSeconds) : Math.floor(seconds), MAX_PROGRESS_SECONDS)
}

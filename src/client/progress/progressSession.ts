import type { Playback } from '@/contract/works'
import { episodeStart } from '@/rules/playback/episodeProgress'
import { MAX_PROGRESS_SECONDS, type ProgressRecord } from './progressRecord'

export const LOCAL_PROGRESS_INTERVAL_MS = 5_000
export const SERVER_PROGRESS_INTERVAL_MS = 15_000

/** What a session needs from a playback grant, the service's response when the viewer opens an episode. */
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
 * "queued": the position is in the journal and will be sent. "pending": it is in the journal, but sending has
 * failed. "failed": it has reached neither the service nor the journal.
 */
export type SaveState = 'saved' | 'queued' | 'pending' | 'failed'

/** Saves the viewer's position in one episode. Each playback grant starts a new session. */
export interface ProgressSession {
  /** Resolves to the position, in seconds, at which the episode resumes. Never rejects. */
  ready: Promise<number>
  /**
   * True when the viewer has continued on another device since this phone last saved or loaded the position.
   */
  isOutdated: boolean
  /**
   * Saves a position. `throttled` is true for the regular calls during playback, and `played` is false until
   * the viewer plays or seeks.
   */
  capture(seconds: number, throttled?: boolean, played?: boolean): Promise<void>
  /**
   * Call this when playback starts at another position than `ready`. The session then saves nothing until
   * playback has moved on from there.
   */
  adoptResume(seconds: number): void
  /** Calls `listener` at once and at every change. Returns the function that unsubscribes. */
  subscribe(listener: (state: SaveState) => void): () => void
  retry(): Promise<void>
  /** Resolves once the service or the journal has the position, otherwise rejects. */
  checkpoint(): Promise<void>
  state(): SaveState
  /** False while the service accepts nothing from this session. */
  canRetry(): boolean
  close(): void
}

/** What a session knows of its viewer and of the viewer's other sessions. */
export interface ProgressSessionContext {
  userId: string
  scope: string
  /** False once the episode was opened again or the account changed. The session then saves nothing more. */
  isCurrent(): boolean
  leave(): void
  /** The newest position that the service has not acknowledged, keyed by scope. */
  unsent: Map<string, ProgressRecord>
  /** The position in the service's last response to a save or a playback request, keyed by scope. */
  serviceProgress: Map<string, ServiceProgress>
}

export type ServiceProgress = Pick<ProgressGrant, 'progressSeconds' | 'progressWriteId'> & {
  progressRevision: number
}

/**
 * Returns the position to save in whole seconds, or null when it is invalid. The end is rounded up, otherwise
 * most finished episodes would resume just before their end.
 */
export function positionToSave(seconds: number, { durationSeconds }: ProgressGrant): number | null {
  if (!Number.isFinite(seconds) || seconds < 0 || !(durationSeconds > 0)) return null
  const isEnd = seconds > 0 && episodeStart(seconds, durationSeconds) === 0
  return Math.min(isEnd ? Math.ceil(durationSeconds) : Math.floor(seconds), MAX_PROGRESS_SECONDS)
}

import type { CastMediaStatus } from './castReceiver'

export type CastPhase = 'none' | 'loading' | 'buffering' | 'playing' | 'paused' | 'ended' | 'failed'

const PLAYER_PHASES: ReadonlyMap<string | null | undefined, CastPhase> = new Map([
  ['playing', 'playing'],
  ['paused', 'paused'],
  ['buffering', 'buffering'],
  ['loading', 'buffering'],
])

/**
 * Identifies a video on the receiver, so that a phone recognizes the video even if another phone started it.
 */
export const castContentId = (episodeId: string, mediaVersionId: string | null): string =>
  `vorda:episode:${episodeId}:${mediaVersionId ?? ''}`

/** Returns the phase of this content on the receiver, or null if the receiver does not play it. */
export function castPhaseOf(status: CastMediaStatus | null | undefined, contentId: string): CastPhase | null {
  if (status?.mediaInfo?.contentId !== contentId) return null
  const { playerState, idleReason } = status
  if (playerState !== 'idle') return PLAYER_PHASES.get(playerState) ?? null
  if (idleReason === 'finished') return 'ended'
  return idleReason === 'error' ? 'failed' : null
}

export const isCastRunning = (phase: CastPhase | null): boolean =>
  phase === 'playing' || phase === 'paused' || phase === 'buffering'

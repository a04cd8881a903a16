import type { CastMediaStatus } from './castReceiver'

export type CastPhase = 'none' | 'loading' | 'buffering' | 'playing' | 'paused' | 'ended' | 'failed'

const PLAYER_PHASES: ReadonlyMap<string | null | undefined, CastPhase> = new Map([
  ['playing', 'playing'],
  ['paused', 'paused'],
  ['buffering', 'buffering'],
  ['loading', 'buffering'],
])

/** Names the video on the receiver, so that the phone knows its own again, whoever started it. */
export const castContentId = (episodeId: string, mediaVersionId: string | null): string =>
  `vorda:episode:${episodeId}:${mediaVersionId ?? ''}`

/** What the receiver does with this content, or null when it does nothing with it. */
export function castPhaseOf(status: CastMediaStatus | null | undefined, contentId: string): CastPhase | null {
  if (status?.mediaInfo?.contentId !== contentId) return null
  const { playerState, idleReason } = status
  if (playerState !== 'idle') return PLAYER_PHASES.get(playerState) ?? null
  return idleReason === 'finished' ? 'ended' : idleReason === 'error' ? 'failed' : null
}

/** Whether the receiver is in the middle of the content. */
export const isCastRunning = (phase: CastPhase | null): boolean =>
  phase === 'playing' || phase === 'paused' || phase === 'buffering'

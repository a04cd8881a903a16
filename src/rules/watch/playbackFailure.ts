import { toTimestamp } from '@/contract/releaseDate'

export type PlaybackFailure = 'offline' | 'deleted' | 'expired' | 'generic'

type ErrorLike = Readonly<{ code?: unknown; status?: unknown; message?: unknown }>

const DELETED_CODES: readonly unknown[] = ['EPISODE_NOT_FOUND', 'WORK_NOT_FOUND']

/** Matches the errors of players and video hosts when a video's URL has expired or is refused. */
const EXPIRED_MESSAGE = /\b40[13]\b|expired|signature/i

/** Returns why a video does not play. Only `online === false` counts as offline. */
export function playbackFailure(
  error: unknown,
  online?: boolean | null,
  expiresAt?: string | null,
  now = Date.now(),
): PlaybackFailure {
  if (online === false) return 'offline'
  const { code, status, message }: ErrorLike =
    typeof error === 'object' && error !== null ? error : { message: error }
  if (DELETED_CODES.includes(code) || status === 404) return 'deleted'
  const isExpired = (toTimestamp(expiresAt) ?? Infinity) <= now
  return isExpired || (typeof message === 'string' && EXPIRED_MESSAGE.test(message)) ? 'expired' : 'generic'
}

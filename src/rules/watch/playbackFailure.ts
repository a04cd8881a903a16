import { instantMs } from '@/contract/releaseDate'

export type PlaybackFailure = 'offline' | 'deleted' | 'expired' | 'generic'

type ErrorLike = Readonly<{ code?: unknown; status?: unknown; message?: unknown }>

const GONE: readonly unknown[] = ['EPISODE_NOT_FOUND', 'WORK_NOT_FOUND']

/** How players and the hosts of videos word a refused address. */
const REFUSED = /\b40[13]\b|expired|signature/i

/** Why a video does not play. The network counts as there unless `online` is false. */
export function playbackFailure(
  error: unknown,
  online?: boolean | null,
  expiresAt?: string | null,
  now = Date.now(),
): PlaybackFailure {
  if (online === false) return 'offline'
  const { code, status, message }: ErrorLike =
    typeof error === 'object' && error !== null ? error : { message: error }
  if (GONE.includes(code) || status === 404) return 'deleted'
  const expired = (instantMs(expiresAt) ?? Infinity) <= now
  return expired || (typeof message === 'string' && REFUSED.test(message)) ? 'expired' : 'generic'
}

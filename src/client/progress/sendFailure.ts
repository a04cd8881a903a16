import { isForeignAnswer, sessionReadSignedOut } from '@/rules/session/readSessionWithRetry'
import { ClientError } from '../http/ClientError'

/**
 * What a failed send means: it may work later, the service will never take this one write, it takes none of
 * this session any more, or it takes no positions at present.
 */
export type SendFailure = 'temporary' | 'invalid' | 'refused' | 'unavailable'

export function sendFailureOf(error: unknown): SendFailure {
  if (!(error instanceof ClientError)) return 'temporary'
  const { code, status } = error
  /** What comes from something on the way says nothing of the write. */
  if (isForeignAnswer(error)) return 'temporary'
  if (status === 404) return code === 'EPISODE_NOT_FOUND' ? 'refused' : 'unavailable'
  if (code === 'IDEMPOTENCY_CONFLICT' || sessionReadSignedOut(error)) return 'refused'
  return status === 400 ? 'invalid' : 'temporary'
}

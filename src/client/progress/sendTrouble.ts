import { isForeignAnswer, sessionReadSignedOut } from '@/rules/session/readSessionWithRetry'
import { ClientError } from '../http/ClientError'

/**
 * What a failed send means: it may work later, the service will never take this one write, it takes none of
 * this session any more, or it takes no positions at present.
 */
export type SendTrouble = 'passing' | 'invalid' | 'refused' | 'unavailable'

export function sendTrouble(error: unknown): SendTrouble {
  if (!(error instanceof ClientError)) return 'passing'
  const { code, status } = error
  /** What comes from something on the way says nothing of the write. */
  if (isForeignAnswer(error)) return 'passing'
  if (status === 404) return code === 'EPISODE_NOT_FOUND' ? 'refused' : 'unavailable'
  if (code === 'IDEMPOTENCY_CONFLICT' || sessionReadSignedOut(error)) return 'refused'
  return status === 400 ? 'invalid' : 'passing'
}

import { sessionReadSignedOut } from '@/rules/session/readSessionWithRetry'
import { ClientError } from '../http/ClientError'

/**
 * What a failed send means: it may work later, the service will never take this one write, it takes none of
 * this session any more, or it takes no positions at present.
 */
export type SendTrouble = 'passing' | 'invalid' | 'refused' | 'unavailable'

export function sendTrouble(error: unknown): SendTrouble {
  if (!(error instanceof ClientError)) return 'passing'
  const { code, status } = error
  if (status === 404) return code === 'EPISODE_NOT_FOUND' ? 'refused' : 'unavailable'
  if (code === 'IDEMPOTENCY_CONFLICT' || sessionReadSignedOut(error)) return 'refused'
  /** A 400 in a form of its own comes from something on the way, which says nothing of the write. */
  return status === 400 && code !== 'INVALID_RESPONSE' ? 'invalid' : 'passing'
}

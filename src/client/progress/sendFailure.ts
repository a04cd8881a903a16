import { isForeignResponse, sessionReadSignedOut } from '@/rules/session/readSessionWithRetry'
import { ClientError } from '../http/ClientError'

/**
 * Why a send failed: "temporary" may work later, "invalid" never works for this write, "refused" ends this
 * session, and "unavailable" means that the service accepts no positions at present.
 */
export type SendFailure = 'temporary' | 'invalid' | 'refused' | 'unavailable'

export function sendFailureOf(error: unknown): SendFailure {
  if (!(error instanceof ClientError)) return 'temporary'
  const { code, status } = error
  // A response from something else, such as a Wi-Fi login page, says nothing about the write.
  if (isForeignResponse(error)) return 'temporary'
  if (status === 404) return code === 'EPISODE_NOT_FOUND' ? 'refused' : 'unavailable'
  if (code === 'IDEMPOTENCY_CONFLICT' || sessionReadSignedOut(error)) return 'refused'
  return status === 400 ? 'invalid' : 'temporary'
}

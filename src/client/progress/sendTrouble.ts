import { ClientError } from '../http/ClientError'

/**
 * What a failed send means: it may work later, the service refuses this position for good, or the service
 * takes no positions at present.
 */
export type SendTrouble = 'passing' | 'refused' | 'unavailable'

/** Somebody else's page, such as the login page of a hotel's network, has these codes. */
const WITHOUT_ENVELOPE = ['INVALID_RESPONSE', 'REQUEST_FAILED']

export function sendTrouble(error: unknown): SendTrouble {
  if (!(error instanceof ClientError)) return 'passing'
  const { code, status } = error
  if (status === 404) return code === 'EPISODE_NOT_FOUND' ? 'refused' : 'unavailable'
  if (code === 'SESSION_CHANGED' || code === 'IDEMPOTENCY_CONFLICT') return 'refused'
  return (status === 401 || status === 403) && !WITHOUT_ENVELOPE.includes(code) ? 'refused' : 'passing'
}

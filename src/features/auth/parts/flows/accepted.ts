import { retryOnce } from '@/client/http/retryOnce'
import type { TextFunction } from '@/copy/inline'
import { authErrorMessage, isConnectionError, type SocialProvider } from '@/copy/authError'

export interface AuthResponse {
  error: unknown
}

/**
 * Returns the response of the authentication service. A request whose response is lost is sent once more. If
 * that fails too, throws an error with a message for the viewer.
 */
export async function sendWithRetry<Given extends AuthResponse>(
  send: () => Promise<Given>,
  t: TextFunction,
): Promise<Given> {
  try {
    return await retryOnce(send, isConnectionError)
  } catch (error) {
    throw isConnectionError(error) ? new Error(authErrorMessage(error, t)) : error
  }
}

/** Throws an error with a message for the viewer if the service has refused the request. */
export function throwIfRefused({ error }: AuthResponse, t: TextFunction, provider?: SocialProvider): void {
  if (error) throw new Error(authErrorMessage(error, t, provider))
}

export async function accepted<Given extends AuthResponse>(
  send: () => Promise<Given>,
  t: TextFunction,
  provider?: SocialProvider,
): Promise<Given> {
  const answer = await sendWithRetry(send, t)
  throwIfRefused(answer, t, provider)
  return answer
}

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
export async function sendWithRetry<Result extends AuthResponse>(
  send: () => Promise<Result>,
  t: TextFunction,
): Promise<Result> {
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

/** Like `sendWithRetry`, but also throws if the service has refused the request. */
export async function sendOrThrow<Result extends AuthResponse>(
  send: () => Promise<Result>,
  t: TextFunction,
  provider?: SocialProvider,
): Promise<Result> {
  const response = await sendWithRetry(send, t)
  throwIfRefused(response, t, provider)
  return response
}

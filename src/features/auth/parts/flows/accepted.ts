import { retryOnce } from '@/client/http/retryOnce'
import type { TextFunction } from '@/copy/inline'
import { authErrorMessage, isLostConnection, type SocialProvider } from '@/copy/authError'

export interface Answer {
  error: unknown
}

/**
 * The answer of the authentication service, which is asked once more when its answer is lost. The client throws a lost
 * connection, which then has its sentence.
 */
export async function answered<Given extends Answer>(
  send: () => Promise<Given>,
  t: TextFunction,
): Promise<Given> {
  try {
    return await retryOnce(send, isLostConnection)
  } catch (error) {
    throw isLostConnection(error) ? new Error(authErrorMessage(error, t)) : error
  }
}

/** Fails with the sentence that the card shows when the service refuses. */
export function accept({ error }: Answer, t: TextFunction, provider?: SocialProvider): void {
  if (error) throw new Error(authErrorMessage(error, t, provider))
}

export async function accepted<Given extends Answer>(
  send: () => Promise<Given>,
  t: TextFunction,
  provider?: SocialProvider,
): Promise<Given> {
  const answer = await answered(send, t)
  accept(answer, t, provider)
  return answer
}

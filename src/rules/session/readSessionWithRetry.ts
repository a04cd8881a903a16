import { errorCodeOf, errorStatusOf } from '@/copy/errorKind'
import { delay } from '../runLater'

/**
 * Delays before the second and the third attempt to read the session. `readSessionWithRetry` varies them by
 * up to 50 %.
 */
export const SESSION_READ_RETRY_DELAYS_MS: readonly number[] = Object.freeze([1000, 3000])

/**
 * Returns whether to read the session again after this error. After a timeout, the viewer has already waited
 * long enough, so there is no retry.
 */
export function sessionReadRetryable(error: unknown) {
  const status = errorStatusOf(error)
  if (status === null) return false
  return status >= 500 || (status === 0 && errorCodeOf(error) === 'NETWORK_ERROR')
}

/**
 * Error codes of responses that did not come from the service, but for example from a hotel's sign-in page.
 */
const FOREIGN_RESPONSE_CODES = ['INVALID_RESPONSE', 'REQUEST_FAILED']

/** True when the response did not come from the service, so its status says nothing about the request. */
export const isForeignResponse = (error: unknown) => FOREIGN_RESPONSE_CODES.includes(errorCodeOf(error) ?? '')

/** True when the service itself reported that nobody is signed in any more. */
export function sessionReadSignedOut(error: unknown) {
  if (errorCodeOf(error) === 'SESSION_CHANGED') return true
  const status = errorStatusOf(error)
  return (status === 401 || status === 403) && !isForeignResponse(error)
}

interface RetryOptions {
  delays?: readonly number[]
  /**
   * Returns a number from 0 to 1 that varies the delays, so that not all phones retry at the same time after
   * an outage.
   */
  random?: () => number
  wait?: (ms: number) => Promise<unknown>
  /** Returns false when the session is no longer needed, for example because a newer read has begun. */
  wanted?: () => boolean
}

/** Reads the session. After failures that may be temporary, retries at most once for each of `delays`. */
export async function readSessionWithRetry<Session>(
  read: () => Promise<Session>,
  {
    delays = SESSION_READ_RETRY_DELAYS_MS,
    random = Math.random,
    wait = delay,
    wanted = () => true,
  }: RetryOptions = {},
): Promise<Session> {
  for (let attempt = 0; ; attempt++) {
    try {
      return await read()
    } catch (error) {
      const delayMs = delays[attempt]
      if (delayMs === undefined || !sessionReadRetryable(error) || !wanted()) throw error
      // Varies the delay by up to 50 %, so that not all phones retry at the same time.
      await wait(Math.round(delayMs * (0.5 + random())))
      if (!wanted()) throw error
    }
  }
}

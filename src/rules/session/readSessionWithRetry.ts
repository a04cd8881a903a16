import { errorCodeOf, errorStatusOf } from '@/copy/errorKind'
import { delay } from '../runLater'

/** The base waits before the second and the third read. */
export const SESSION_READ_RETRY_DELAYS_MS: readonly number[] = Object.freeze([1000, 3000])

/** A time-out is not repeated: the person has waited long enough. */
export function sessionReadRetryable(error: unknown) {
  const status = errorStatusOf(error)
  if (status === null) return false
  return status >= 500 || (status === 0 && errorCodeOf(error) === 'NETWORK_ERROR')
}

/** What the client reports when an answer was not the service's own, such as the sign-in page of a hotel's network. */
const FOREIGN_ANSWERS = ['INVALID_RESPONSE', 'REQUEST_FAILED']

/** Whether somebody else answered, so that even the status says nothing of what was asked for. */
export const isForeignAnswer = (error: unknown) => FOREIGN_ANSWERS.includes(errorCodeOf(error) ?? '')

/** Whether the service itself said that nobody is signed in any more. */
export function sessionReadSignedOut(error: unknown) {
  if (errorCodeOf(error) === 'SESSION_CHANGED') return true
  const status = errorStatusOf(error)
  return (status === 401 || status === 403) && !isForeignAnswer(error)
}

interface RetryOptions {
  delays?: readonly number[]
  /** From 0 up to 1; spreads the retries of many phones after an outage. */
  random?: () => number
  wait?: (ms: number) => Promise<unknown>
  /** False once a newer read has begun. */
  wanted?: () => boolean
}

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
      await wait(Math.round(delayMs * (0.5 + random())))
      if (!wanted()) throw error
    }
  }
}

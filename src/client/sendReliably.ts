import { answerWithin } from '@/rules/answerWithin'
import { ClientError, isUnanswered } from './http/ClientError'
import { CALL_TIMEOUT_MS } from './http/startTimeout'

/**
 * What to do when the response to a write is lost, so that the service may or may not have carried it out:
 * - `sendAgain` sends the write again. For writes that are harmless when repeated, for example because they
 *   have an idempotency key.
 * - A function checks whether the service has carried out the write, for writes that must not be repeated. It
 *   returns what the response would have said, or null if the service doesn't have all that was sent.
 * - `fail` throws, and the caller decides what to do.
 */
export type LostResponseHandling<Found> = 'sendAgain' | 'fail' | (() => Promise<Found | null>)

/** The second attempt, or the `ifLost` function, gets at least this much time. */
const MIN_SECOND_ATTEMPT_MS = 10_000

/** Statuses with which the service may refuse a write that it has already carried out. */
const ALREADY_DONE_STATUSES = [404, 409, 410]

/**
 * Keys of unanswered writes with an `ifLost` function. If the service later refuses one, the earlier attempt
 * may have succeeded.
 */
const unansweredWrites = new Set<string>()

interface Write<Answer, Found> {
  /** Identifies the write. It is the same when the viewer tries again. */
  key: string
  send: () => Promise<Answer>
  ifLost: LostResponseHandling<Found>
}

/** Sends a write. `ifLost` decides what happens if its response is lost. */
export async function sendReliably<Answer, Found>({ key, send, ifLost }: Write<Answer, Found>) {
  const startedAt = Date.now()
  const isRepeated = unansweredWrites.has(key)
  try {
    const answer = await send()
    unansweredWrites.delete(key)
    return answer
  } catch (failure) {
    const isLost = isUnanswered(failure)
    // The service may refuse the write because it has already carried out the earlier attempt.
    const mayBeDone =
      isRepeated && failure instanceof ClientError && ALREADY_DONE_STATUSES.includes(failure.status)
    if (ifLost === 'fail' || !(isLost || mayBeDone)) throw failure
    const remainingMs = Math.max(MIN_SECOND_ATTEMPT_MS, startedAt + CALL_TIMEOUT_MS - Date.now())
    if (ifLost === 'sendAgain') return answerWithin(send(), remainingMs, failure)
    unansweredWrites.add(key)
    const found = await answerWithin(ifLost(), remainingMs, failure).catch(() => null) // the outcome of the write is still unknown
    if (found === null) throw failure
    unansweredWrites.delete(key)
    return found
  }
}

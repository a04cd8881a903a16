import { answerWithin } from '@/rules/answerWithin'
import { ClientError, isUnanswered } from './http/ClientError'
import { CALL_TIMEOUT_MS } from './http/startTimeout'

/**
 * What becomes of a write whose answer is lost, so that nobody knows whether it was done:
 * - `sendAgain`: it carries a key, sets a value, or is as good done twice;
 * - a look, for what the service takes only once: it gives what the answer would have said, or null when the service
 *   does not hold all that was sent;
 * - `fail`: it fails, and whoever sent it knows what comes next.
 */
export type IfLost<Found> = 'sendAgain' | 'fail' | (() => Promise<Found | null>)

/** However long the line has been silent, so much time is left to find out what became of a write. */
const LOOK_MS = 10_000

/** What a service says to a write that it has done before: the thing is gone, or has changed since. */
const REPEATED = [404, 409, 410]

/** Writes without an answer: what refuses one of them later may have done it before. */
const unheard = new Set<string>()

interface Write<Answer, Found> {
  /** Tells it from all others; the next press sends the same. */
  name: string
  send: () => Promise<Answer>
  ifLost: IfLost<Found>
}

/**
 * Sends a write, and once more, or looks for it, where its answer is lost. All of it together gets about the time of
 * one call. What fails then has failed for whoever waits, and the next press is harmless.
 */
export async function sendReliably<Answer, Found>({ name, send, ifLost }: Write<Answer, Found>) {
  const began = Date.now()
  const isRepeated = unheard.has(name)
  try {
    const answer = await send()
    unheard.delete(name)
    return answer
  } catch (failure) {
    const isLost = isUnanswered(failure)
    const isOld = isRepeated && failure instanceof ClientError && REPEATED.includes(failure.status)
    if (ifLost === 'fail' || !(isLost || isOld)) throw failure
    const left = Math.max(LOOK_MS, began + CALL_TIMEOUT_MS - Date.now())
    if (ifLost === 'sendAgain') return answerWithin(send(), left, failure)
    unheard.add(name)
    const found = await answerWithin(ifLost(), left, failure).catch(() => null) // nobody can tell
    if (found === null) throw failure
    unheard.delete(name)
    return found
  }
}

import { answerWithin } from '@/rules/answerWithin'
import { heldAtLast } from './heldAtLast'
import { ClientError, isUnanswered } from './http/ClientError'
import { CALL_TIMEOUT_MS } from './http/startLimit'
import { markAsDone, markAsFailed } from './load/doubtfulWrites'
import { reportDoubt } from './signals'

/** For whoever looks by itself, as a maker does. */
export const MAKER_LOOKS = Symbol('The maker looks')

/** Gets what the write has failed with. */
type Look<Found> = (failure: unknown) => Promise<Found | null>

/**
 * What becomes of a write whose answer is lost, so that nobody knows whether it was done:
 * - `sendAgain`: done twice it is as good as done once;
 * - a look: it gives what the answer would have said, or null when the service does not hold what was wanted;
 * - `nobodyWaits`: whatever came of it, nobody is told.
 */
export type IfLost<Found> = 'sendAgain' | 'nobodyWaits' | typeof MAKER_LOOKS | Look<Found>

/**
 * However long the line has been silent, so much time is left to find out what became of a write. Whoever waits hears
 * after that; what still comes then shows in the reads that the write outdates.
 */
export const LOOK_MS = 10_000

/** What a service says to a write that it has done before: the thing is gone, or has changed since. */
const REPEATED = [404, 409, 410]

export const mayBeDone = (failure: unknown): boolean =>
  isUnanswered(failure) || (failure instanceof ClientError && REPEATED.includes(failure.status))

/** The service holds texts without the spaces around them. */
const textOf = (value: unknown) =>
  JSON.stringify(value, (_name, part: unknown) => (typeof part === 'string' ? part.trim() : part))

/** What the service holds, where it is as wished: the look at a setting, or at a form that was saved. */
export async function asWished<Held extends object>(
  read: Promise<Held | null | undefined>,
  wish: NoInfer<Partial<Held>>,
) {
  const found = await read
  if (!found) return null
  const isThere = ([name, value]: [string, unknown]) => textOf(Reflect.get(found, name)) === textOf(value)
  return Object.entries(wish).every(isThere) ? found : null
}

/** By the failure of a write that nobody could be asked about, what finds out later whether it was done. */
const looks = new WeakMap<Error, () => Promise<unknown>>()

/** Whether a write that has failed turns out to be done, as soon as the service can say so. */
export async function doneAtLast(failure: unknown, isWanted: () => boolean): Promise<boolean> {
  if (!(failure instanceof Error)) return false
  const look = looks.get(failure)
  /** It may be told of in other words than its own. */
  return look ? (await heldAtLast(look, isWanted)) !== null : doneAtLast(failure.cause, isWanted)
}

/** For a write that others were to follow: that it alone turns out to be done is no end of them all. */
export function failBeforeOthers(failure: unknown): never {
  if (failure instanceof Error) looks.delete(failure)
  throw failure
}

function giveUp(failure: unknown): never {
  markAsFailed(failure)
  throw failure
}

/**
 * Sends a write, and sees to it that a lost answer is no failure before anybody hears of one. All of it together gets
 * about the time of one call.
 */
export async function sure<Answer, Found = Answer>(
  send: () => Promise<Answer>,
  ifLost: IfLost<Found>,
): Promise<Answer | Found> {
  const began = Date.now()
  try {
    return await send()
  } catch (failure) {
    const left = Math.max(LOOK_MS, began + CALL_TIMEOUT_MS - Date.now())
    const inTime = <Result>(work: Promise<Result>) => answerWithin(work, left, failure)
    if (ifLost === 'sendAgain' && isUnanswered(failure)) {
      return inTime(send()).catch((reason: unknown) => {
        if (isUnanswered(reason)) reportDoubt()
        return giveUp(reason)
      })
    }
    if (typeof ifLost !== 'function' || !mayBeDone(failure)) return giveUp(failure)
    /** The line that lost the answer may lose the first look, too. In the end the first failure is the one to tell of. */
    const done = await inTime(ifLost(failure).catch(() => ifLost(failure))).catch((reason: unknown) => {
      const isOverdue = reason === failure
      if (!isOverdue && !isUnanswered(reason)) return null
      /** What the service holds shows once it can be asked. */
      if (failure instanceof Error) looks.set(failure, () => ifLost(failure))
      reportDoubt()
      return null
    })
    if (done === null) return giveUp(failure)
    markAsDone(failure)
    return done
  }
}

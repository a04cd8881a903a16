import { ClientError, isUnanswered } from './http/ClientError'
import { markAsDone } from './load/doubtfulWrites'

/** What a service says to a write that it has done before: the thing is gone, or has changed since. */
const REPEATED = [404, 409, 410]

const mayBeDone = (failure: unknown) =>
  isUnanswered(failure) || (failure instanceof ClientError && REPEATED.includes(failure.status))

/** Texts are held without the spaces around them. */
const textOf = (value: unknown) =>
  JSON.stringify(value, (_name, part: unknown) => (typeof part === 'string' ? part.trim() : part))

/** What the service holds, where it is as wished: the look at a setting, or at a form that was saved. */
export async function asWished<Held extends object>(
  read: Promise<Held | undefined>,
  wish: NoInfer<Partial<Held>>,
) {
  const held = await read
  const isThere = ([name, value]: [string, unknown]) =>
    held !== undefined && textOf(Reflect.get(held, name)) === textOf(value)
  return held && Object.entries(wish).every(isThere) ? held : null
}

/**
 * Sends a write, and looks whether it was done before anybody hears of a failure that leaves this open. `look` gives
 * what the answer would have said, or null when the service does not hold what was wanted.
 */
export async function sure<Answer, Found = Answer>(
  send: () => Promise<Answer>,
  look: () => Promise<Found | null>,
): Promise<Answer | Found> {
  try {
    return await send()
  } catch (failure) {
    if (!mayBeDone(failure)) throw failure
    const done = await look().catch(() => null) // the first failure is the one to tell of
    if (done === null) throw failure
    markAsDone(failure)
    return done
  }
}

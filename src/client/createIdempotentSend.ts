import { errorCodeOf, errorStatusOf } from '@/copy/errorKind'
import { isUnanswered } from './http/ClientError'

interface Making<Sent, Made> {
  /** What the thing is made of. */
  sent: Sent
  /** What is there, where the page has read it; else it is listed before anything is sent. */
  known?: readonly Made[]
  send: () => Promise<Made>
  /** All that is there now. */
  list: () => Promise<readonly Made[]>
  /** Whether something that is there holds all of what was sent, and nothing else. */
  isFrom: (made: Made, sent: Sent) => boolean
  /** Brings what an earlier attempt made up to what is sent now. Without it, other words are another thing. */
  revise?: (made: Made) => Promise<Made>
}

export type IdempotentSend<Sent, Made> = (making: Making<Sent, Made>) => Promise<Made>

/** Whoever signs out or in while it is on its way gets no answer either, although it may have been done. */
const isInDoubt = (failure: unknown) => isUnanswered(failure) || errorCodeOf(failure) === 'SESSION_CHANGED'

/** A list that the service refuses keeps nobody from sending; a line that is gone does. */
function nothingWhereRefused(failure: unknown): [] {
  if (!errorStatusOf(failure)) throw failure
  return []
}

/**
 * For a service that makes another thing each time it is asked. One maker serves one form: it remembers the attempts
 * that got no answer, and takes for their result only what is new and equals the whole of one.
 */
export function createIdempotentSend<Sent, Made extends Readonly<{ id: string }>>(): IdempotentSend<
  Sent,
  Made
> {
  /** What was there before the first of them. */
  let before: readonly Made[] = []
  let unheard: readonly Sent[] = []

  return async ({ sent, known, send, list, isFrom, revise }) => {
    async function find() {
      const isNew = ({ id }: Made) => before.every(one => one.id !== id)
      return (await list()).find(made => isNew(made) && unheard.some(words => isFrom(made, words))) ?? null
    }

    if (!revise) unheard = unheard.filter(words => JSON.stringify(words) === JSON.stringify(sent))
    let made: Made | null = null
    if (unheard.length > 0) made = await find()
    else before = known ?? (await list().catch(nothingWhereRefused))
    const earlier = unheard
    unheard = [...earlier, sent]
    try {
      if (!made) made = await send()
      else if (revise && !isFrom(made, sent)) made = await revise(made)
    } catch (failure) {
      if (!isInDoubt(failure)) {
        unheard = earlier
        throw failure
      }
      made = await find().catch(() => null) // nobody can tell yet: the next press looks again
      if (!made || !isFrom(made, sent)) throw failure
    }
    unheard = []
    return made
  }
}

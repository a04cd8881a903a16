import { errorCodeOf } from '@/copy/errorKind'
import { isUnanswered } from './http/ClientError'
import { markAsDone } from './load/doubtfulWrites'
import { MAKER_LOOKS, sure } from './sure'

interface Making<Sent, Made> {
  /** What the thing is made of. */
  sent: Sent
  /** What the page knew to be there; null when it knows nothing, which is then read first. */
  known: readonly Made[] | null
  /** The call goes out with `ifLost`: it is the maker who looks. */
  send: (ifLost: typeof MAKER_LOOKS) => Promise<Made>
  /** All that is there now. */
  list: () => Promise<readonly Made[]>
  /** Whether something that is there was made of what was sent. */
  isFrom: (made: Made, sent: Sent) => boolean
  /** Brings what an earlier attempt made up to what is sent now. Without it, other words are another thing. */
  revise?: (made: Made) => Promise<Made>
}

export type Maker<Sent, Made> = (making: Making<Sent, Made>) => Promise<Made>

/** Whoever signs out or in while it is on its way gets no answer either, although it may have been done. */
const isInDoubt = (failure: unknown) => isUnanswered(failure) || errorCodeOf(failure) === 'SESSION_CHANGED'

/**
 * For a service that makes another thing each time it is asked. One maker serves one form: it remembers the attempts
 * that got no answer, so that the next press finds what they made, and nothing older.
 */
export function createMaker<Sent, Made extends Readonly<{ id: string }>>(): Maker<Sent, Made> {
  let before: readonly Made[] = []
  let doubted: Sent[] = []
  let found: Made | null = null
  let lost: unknown = null

  return async ({ sent, known, send, list, isFrom, revise }) => {
    const isSame = (other: Sent) => JSON.stringify(other) === JSON.stringify(sent)

    async function find() {
      const isNew = ({ id }: Made) => before.every(one => one.id !== id)
      return (await list()).find(made => isNew(made) && doubted.some(words => isFrom(made, words))) ?? null
    }

    async function sendNew() {
      const made = await send(MAKER_LOOKS)
      doubted = [sent]
      return made
    }

    if (!revise) doubted = doubted.filter(isSame)
    if (doubted.length === 0) before = known ?? (await list())
    else found ??= await find()
    if (found) markAsDone(lost)
    doubted.push(sent)
    try {
      let made = found ?? (await sure(sendNew, find))
      if (revise && !doubted.every(isSame)) {
        found = made
        made = await revise(made)
      }
      doubted = []
      found = null
      return made
    } catch (failure) {
      if (isInDoubt(failure)) {
        lost = failure
        /** It may have become another version. */
        found = null
      } else doubted.pop()
      throw failure
    }
  }
}

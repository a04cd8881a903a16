import { errorCodeOf, errorStatusOf } from '@/copy/errorKind'
import { isUnanswered } from './http/ClientError'

interface IdempotentSendOptions<Sent, Made> {
  /** The content to send. */
  sent: Sent
  /** The existing items, if already loaded. Otherwise `list` is called first. */
  known?: readonly Made[]
  send: () => Promise<Made>
  /** Loads all existing items. */
  list: () => Promise<readonly Made[]>
  /** True when `made` has exactly the content of `sent`. */
  matches: (made: Made, sent: Sent) => boolean
  /**
   * Updates the item that an earlier attempt created, if the content has been edited since. Without `revise`,
   * the edited content is sent as a new item.
   */
  revise?: (made: Made) => Promise<Made>
}

export type IdempotentSend<Sent, Made> = (making: IdempotentSendOptions<Sent, Made>) => Promise<Made>

/**
 * True when the service may have made the item: it did not respond, or the viewer changed during the request.
 */
const isInDoubt = (failure: unknown) => isUnanswered(failure) || errorCodeOf(failure) === 'SESSION_CHANGED'

/**
 * If the service refuses to list the existing items, returns an empty list, so that the new item is sent
 * anyway. Rethrows if the service did not respond.
 */
function emptyIfRefused(failure: unknown): [] {
  if (!errorStatusOf(failure)) throw failure
  return []
}

/**
 * Creates a function that sends a form's content without creating the same item twice. If a response was
 * lost, the next attempt first looks for a new item with the same content. Each form needs its own function.
 */
export function createIdempotentSend<Sent, Made extends Readonly<{ id: string }>>(): IdempotentSend<
  Sent,
  Made
> {
  /** The items that existed before the first attempt that got no response. */
  let before: readonly Made[] = []
  let unanswered: readonly Sent[] = []

  return async ({ sent, known, send, list, matches, revise }) => {
    async function find() {
      const isNew = ({ id }: Made) => before.every(one => one.id !== id)
      return (
        (await list()).find(made => isNew(made) && unanswered.some(words => matches(made, words))) ?? null
      )
    }

    if (!revise) unanswered = unanswered.filter(words => JSON.stringify(words) === JSON.stringify(sent))
    let made: Made | null = null
    if (unanswered.length > 0) made = await find()
    else before = known ?? (await list().catch(emptyIfRefused))
    const earlier = unanswered
    unanswered = [...earlier, sent]
    try {
      if (!made) made = await send()
      else if (revise && !matches(made, sent)) made = await revise(made)
    } catch (failure) {
      if (!isInDoubt(failure)) {
        unanswered = earlier
        throw failure
      }
      made = await find().catch(() => null) // it is still unknown whether the item exists, so the next attempt looks again
      if (!made || !matches(made, sent)) throw failure
    }
    unanswered = []
    return made
  }
}

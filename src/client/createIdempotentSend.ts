import { errorCodeOf, errorStatusOf } from '@/copy/errorKind'
import { isUnanswered } from './http/ClientError'

interface IdempotentSendOptions<Content, Made> {
  /** The content to send. */
  content: Content
  /** The existing items, if already loaded. Otherwise `list` is called first. */
  known?: readonly Made[]
  send: () => Promise<Made>
  /** Loads all existing items. */
  list: () => Promise<readonly Made[]>
  /** True when `made` has exactly this content. */
  matches: (made: Made, content: Content) => boolean
  /**
   * Updates the item that an earlier attempt created, if the content has been edited since. Without `revise`,
   * the edited content is sent as a new item.
   */
  revise?: (made: Made) => Promise<Made>
}

export type IdempotentSend<Content, Made> = (options: IdempotentSendOptions<Content, Made>) => Promise<Made>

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
export function createIdempotentSend<Content, Made extends Readonly<{ id: string }>>(): IdempotentSend<
  Content,
  Made
> {
  // The items that existed before the first attempt that got no response.
  let existingItems: readonly Made[] = []
  let unansweredContents: readonly Content[] = []

  return async ({ content, known, send, list, matches, revise }) => {
    async function findCreated() {
      const isNew = ({ id }: Made) => existingItems.every(item => item.id !== id)
      return (
        (await list()).find(
          made => isNew(made) && unansweredContents.some(unanswered => matches(made, unanswered)),
        ) ?? null
      )
    }

    if (!revise)
      unansweredContents = unansweredContents.filter(
        unanswered => JSON.stringify(unanswered) === JSON.stringify(content),
      )
    let made: Made | null = null
    if (unansweredContents.length > 0) made = await findCreated()
    else existingItems = known ?? (await list().catch(emptyIfRefused))
    const contentsBefore = unansweredContents
    unansweredContents = [...contentsBefore, content]
    try {
      if (!made) made = await send()
      else if (revise && !matches(made, content)) made = await revise(made)
    } catch (failure) {
      if (!isInDoubt(failure)) {
        unansweredContents = contentsBefore
        throw failure
      }
      made = await findCreated().catch(() => null) // it is still unknown whether the item exists, so the next attempt looks again
      if (!made || !matches(made, content)) throw failure
    }
    unansweredContents = []
    return made
  }
}

import { clearIntent, intentKey } from '@/client/idempotencyKeys'

/** For each comment field, the texts that may have been sent. `end` deletes their idempotency keys. */
const sent = new Map<string, Set<string>>()

/**
 * Idempotency keys for a viewer's comments in one thread. A text keeps its key until it is posted or the
 * field is emptied, so that a retry doesn't post it twice.
 */
export function createCommentIdempotencyKeys(viewerId: string, place: string) {
  const remember = (words: string) => void sent.set(place, new Set(sent.get(place)).add(words))
  return {
    /** Call with the text of a restored draft, which may have been sent before the app was closed. */
    remember,
    keyOf(words: string): Promise<string> {
      remember(words)
      return intentKey(viewerId, words)
    },
    /** Deletes the keys, so that sending the same text again posts a new comment. */
    async end() {
      const ended = [...(sent.get(place) ?? [])]
      sent.delete(place)
      /** If a key can't be deleted, sending the same text again returns the earlier comment. */
      await Promise.all(ended.map(words => clearIntent(viewerId, words).catch(() => {})))
    },
  }
}

import { clearIntent, intentKey } from '@/client/idempotencyKeys'

/** For each comment field, the texts that may have been sent. `end` deletes their idempotency keys. */
const sentTexts = new Map<string, Set<string>>()

/**
 * Idempotency keys for a viewer's comments in one thread. A text keeps its key until it is posted or the
 * field is emptied, so that a retry doesn't post it twice.
 */
export function createCommentIdempotencyKeys(viewerId: string, draftKey: string) {
  const remember = (text: string) => void sentTexts.set(draftKey, new Set(sentTexts.get(draftKey)).add(text))
  return {
    /** Call with the text of a restored draft, which may have been sent before the app was closed. */
    remember,
    keyOf(text: string): Promise<string> {
      remember(text)
      return intentKey(viewerId, text)
    },
    /** Deletes the keys, so that sending the same text again posts a new comment. */
    async end() {
      const texts = [...(sentTexts.get(draftKey) ?? [])]
      sentTexts.delete(draftKey)
      // If a key can't be deleted, sending the same text again returns the earlier comment.
      await Promise.all(texts.map(text => clearIntent(viewerId, text).catch(() => {})))
    },
  }
}

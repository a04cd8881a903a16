import { clearIntent, intentKey } from '@/client/intents'

/**
 * The keys of what one person writes in one place: the same words are sent again under the same key, so that they stay
 * one comment, until they have been posted or their writer has emptied the field.
 */
export function createCommentKeys(viewerId: string) {
  const used = new Set<string>()
  return {
    /** They may have been sent before the app was closed. */
    remember: (words: string) => void used.add(words),
    keyOf(words: string): Promise<string> {
      used.add(words)
      return intentKey(viewerId, words)
    },
    /** The same words are another comment from now on. */
    async end() {
      const ended = [...used]
      used.clear()
      await Promise.all(ended.map(words => clearIntent(viewerId, words).catch(() => {}))) // a store that keeps one had it before
    },
  }
}

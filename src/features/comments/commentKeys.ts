import { clearIntent, intentKey } from '@/client/intents'

/** What has been sent from each place since its field was last empty. */
const sent = new Map<string, Set<string>>()

/**
 * The keys of what one person writes in one place: the same words are sent again under the same key, so that they stay
 * one comment, until they have been posted or their writer has emptied the field.
 */
export function commentKeys(viewerId: string, place: string) {
  const remember = (words: string) => void sent.set(place, new Set(sent.get(place)).add(words))
  return {
    /** They may have been sent before the app was closed. */
    remember,
    keyOf(words: string): Promise<string> {
      remember(words)
      return intentKey(viewerId, words)
    },
    /** The same words are another comment from now on. */
    async end() {
      const ended = [...(sent.get(place) ?? [])]
      sent.delete(place)
      await Promise.all(ended.map(words => clearIntent(viewerId, words).catch(() => {}))) // the next one gets its answer
    },
  }
}

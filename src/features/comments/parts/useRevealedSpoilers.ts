import { useState } from 'react'
import { withRevealedSpoiler } from '@/rules/comments/withRevealedSpoiler'

/** The spoilers that the viewer has revealed in a list. */
export function useRevealedSpoilers() {
  const [ids, setIds] = useState<readonly string[]>([])
  return {
    /**
     * Returns `state`, the loading state of the list, for the spoiler that was revealed last, so that only
     * this spoiler shows it. Returns null for all other comments.
     */
    revealStateOf: <State>(id: string, state: State) => (ids.at(-1) === id ? state : null),
    /** Ids of the revealed comments, separated by commas, for the URL of the list. */
    revealIds: ids.join(),
    /**
     * Reveals the spoiler `id`. If its text failed to load, the viewer can press the spoiler once more, which
     * calls `refetch` for the list.
     */
    reveal(id: string, refetch: () => Promise<void>) {
      if (ids.at(-1) === id) void refetch()
      else setIds(before => withRevealedSpoiler(before, id))
    },
  }
}

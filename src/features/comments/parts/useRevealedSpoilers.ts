import { useState } from 'react'
import { withRevealedSpoiler } from '@/rules/comments/withRevealedSpoiler'

/** The spoilers that the viewer has revealed in a list. */
export function useRevealedSpoilers() {
  const [ids, setIds] = useState<readonly string[]>([])
  return {
    /**
     * Returns `read`, the loading state of the list, for the spoiler that was revealed last, so that only
     * this spoiler shows it. Returns null for all other comments.
     */
    revealStateOf: <Read>(id: string, read: Read) => (ids.at(-1) === id ? read : null),
    /** Ids of the revealed comments, separated by commas, for the URL of the list. */
    revealIds: ids.join(),
    /**
     * Reveals the spoiler `id`. If its text failed to load, the viewer can press the spoiler once more, which
     * calls `again` to refetch the list.
     */
    reveal(id: string, again: () => Promise<void>) {
      if (ids.at(-1) === id) void again()
      else setIds(now => withRevealedSpoiler(now, id))
    },
  }
}

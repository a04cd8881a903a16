import { useState } from 'react'
import { withRevealedSpoiler } from '@/rules/comments/withRevealedSpoiler'

/** The spoilers that the viewer has revealed in a list. */
export function useRevealedSpoilers() {
  const [ids, setIds] = useState<readonly string[]>([])
  return {
    /** Returns the list's request for the comment whose spoiler it loads, and null for all others. */
    revealStateOf: <Read>(id: string, read: Read) => (ids.at(-1) === id ? read : null),
    /** The ids of the revealed comments, as the URL of the list needs them. */
    revealIds: ids.join(),
    /**
     * Reveals a spoiler. If it was the last one requested and is still hidden, `again` refetches the list.
     */
    reveal(id: string, again: () => Promise<void>) {
      if (ids.at(-1) === id) void again()
      else setIds(now => withRevealedSpoiler(now, id))
    },
  }
}

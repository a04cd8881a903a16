import { useState } from 'react'
import { withRevealedSpoiler } from '@/rules/comments/withRevealedSpoiler'

/** The spoilers that the viewer has revealed in a list. */
export function useRevealedSpoilers() {
  const [ids, setIds] = useState<readonly string[]>([])
  return {
    /** Returns `read`, the list's request, for the last revealed spoiler, and null for other comments. */
    revealStateOf: <Read>(id: string, read: Read) => (ids.at(-1) === id ? read : null),
    /** The ids of the revealed comments, as the URL of the list needs them. */
    revealIds: ids.join(),
    /**
     * Reveals a spoiler. If the viewer presses the same spoiler again, it has failed to load, so `again`
     * refetches the list.
     */
    reveal(id: string, again: () => Promise<void>) {
      if (ids.at(-1) === id) void again()
      else setIds(now => withRevealedSpoiler(now, id))
    },
  }
}

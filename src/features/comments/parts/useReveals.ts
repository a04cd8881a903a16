import { useState } from 'react'
import { withRevealed } from '@/rules/comments/withRevealed'

/** The spoilers that the viewer has uncovered in a list. */
export function useReveals() {
  const [ids, setIds] = useState<readonly string[]>([])
  return {
    /** The reading of the list, for the comment whose spoiler it is to bring. */
    revealingOf: <Read>(id: string, read: Read) => (ids.at(-1) === id ? read : null),
    /** As the list's address names them. */
    revealIds: ids.join(),
    /** `again` reads the list once more, where it was asked for the same spoiler before and did not bring it. */
    reveal(id: string, again: () => Promise<void>) {
      if (ids.at(-1) === id) void again()
      else setIds(now => withRevealed(now, id))
    },
  }
}

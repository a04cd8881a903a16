import { useEffect, useRef, useState } from 'react'
import type { CommunityComment } from '@/contract/comments'

const gone = (comment: CommunityComment): CommunityComment => ({
  ...comment,
  body: null,
  state: 'DELETED',
  anchor: null,
  spoilerHidden: false,
})

/** A comment as its list gave it, with what has been changed here since. */
export function useShownComment(given: CommunityComment) {
  /** Holds until the list brings another record. */
  const [changed, setChanged] = useState({ given, shown: given })
  /** A comment that its channel deleted from here stays away, whatever is read of it. */
  const [moderated, setModerated] = useState<string | null>(null)
  const isModerated = moderated === given.id
  const current = changed.given === given ? changed.shown : given

  const latest = useRef(given)
  useEffect(() => void (latest.current = given), [given])
  return {
    comment: isModerated ? gone(current) : current,
    show: (shown: CommunityComment) => setChanged({ given, shown }),
    /** The list has brought a newer record since, which says how it stands. */
    isOutdated: () => latest.current !== given,
    moderated: isModerated,
    moderate: () => setModerated(given.id),
  }
}

import { useEffect, useRef, useState } from 'react'
import type { CommunityComment } from '@/contract/comments'

interface Changed {
  of: string
  given: CommunityComment
  shown: CommunityComment
}

const gone = (comment: CommunityComment): CommunityComment => ({
  ...comment,
  body: null,
  state: 'DELETED',
  anchor: null,
  spoilerHidden: false,
})

/** A comment as its list gave it, with what has been changed here since; `reader` tells who sees it, and where. */
export function useShownComment(given: CommunityComment, reader: string) {
  const identity = `${given.id}:${reader}`
  /** Holds until the list brings another record, or another person looks at it. */
  const [changed, setChanged] = useState<Changed | null>(null)
  /** A comment that its channel deleted from here stays away, whatever is read of it. */
  const [moderated, setModerated] = useState<string | null>(null)
  const isModerated = moderated === identity
  const current = changed?.given === given && changed.of === identity ? changed.shown : given

  const latest = useRef(given)
  useEffect(() => void (latest.current = given), [given])
  return {
    comment: isModerated ? gone(current) : current,
    show: (shown: CommunityComment) => setChanged({ of: identity, given, shown }),
    /** The list has brought a newer record since, which says how it stands. */
    isOutdated: () => latest.current !== given,
    moderated: isModerated,
    moderate: () => setModerated(identity),
  }
}

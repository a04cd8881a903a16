import { useEffect, useRef, useState } from 'react'
import type { CommunityComment } from '@/contract/comments'

const asDeleted = (comment: CommunityComment): CommunityComment => ({
  ...comment,
  body: null,
  state: 'DELETED',
  anchor: null,
  spoilerHidden: false,
})

/** Returns a comment from a list, with the changes that the viewer has made since it loaded. */
export function useCommentWithChanges(given: CommunityComment) {
  /**
   * The comment with the viewer's changes. It is shown until the list passes a new object for the comment.
   */
  const [changed, setChanged] = useState({ given, shown: given })
  /**
   * Id of the comment if the channel's owner has just deleted it. The comment then stays deleted, even if the
   * list reloads an older version.
   */
  const [moderated, setModerated] = useState<string | null>(null)
  const isModerated = moderated === given.id
  const current = changed.given === given ? changed.shown : given

  const latest = useRef(given)
  useEffect(() => void (latest.current = given), [given])
  return {
    comment: isModerated ? asDeleted(current) : current,
    show: (shown: CommunityComment) => setChanged({ given, shown }),
    /** Returns true when the list has loaded the comment again since this render. */
    isOutdated: () => latest.current !== given,
    moderated: isModerated,
    moderate: () => setModerated(given.id),
  }
}

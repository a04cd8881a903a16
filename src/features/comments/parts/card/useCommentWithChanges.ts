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
export function useCommentWithChanges(loadedComment: CommunityComment) {
  // The comment with the viewer's changes. It is shown until the list passes a new object for the comment.
  const [lastShown, setLastShown] = useState({ loadedComment, shownComment: loadedComment })
  // Id of the comment if the channel's owner has just deleted it. The comment then stays deleted, even if the
  // list reloads an older version.
  const [moderatedId, setModeratedId] = useState<string | null>(null)
  const isModerated = moderatedId === loadedComment.id
  const currentComment = lastShown.loadedComment === loadedComment ? lastShown.shownComment : loadedComment

  const latestRef = useRef(loadedComment)
  useEffect(() => void (latestRef.current = loadedComment), [loadedComment])
  return {
    comment: isModerated ? asDeleted(currentComment) : currentComment,
    show: (shownComment: CommunityComment) => setLastShown({ loadedComment, shownComment }),
    /** Returns true when the list has loaded the comment again since this render. */
    isOutdated: () => latestRef.current !== loadedComment,
    isModerated,
    /** Call when the channel's owner has deleted the comment. */
    markModerated: () => setModeratedId(loadedComment.id),
  }
}

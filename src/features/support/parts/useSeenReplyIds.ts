import { useFocusEffect } from 'expo-router'
import { useCallback, useState } from 'react'
import { loadSeenReplyIds } from './useMarkSupportRepliesRead'

/**
 * Returns the ids of the replies from support that the viewer has read, or null until they are loaded. Loads
 * them again whenever the page is shown.
 */
export function useSeenReplyIds(viewerId: string): readonly string[] | null {
  const [seenIds, setSeenIds] = useState<readonly string[] | null>(null)
  useFocusEffect(
    useCallback(() => {
      let inFront = true
      loadSeenReplyIds(viewerId).then(
        ids => inFront && setSeenIds(ids),
        () => inFront && setSeenIds(ids => ids ?? []), // the replies are then marked as unread
      )
      return () => {
        inFront = false
      }
    }, [viewerId]),
  )
  return seenIds
}

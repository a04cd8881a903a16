import { useState } from 'react'
import { updateCachedData } from '@/client/load/updateCachedData'
import { READS } from '@/client/load/readPatterns'
import { useAsk } from '@/client/useAsk'
import { useAction } from '@/design/pieces/useAction'
import { useUndoableChange } from '@/design/toast/useUndoableChange'
import { nextLikeCount } from '@/rules/nextLikeCount'
import { withReaction } from '@/rules/withReaction'

interface LikedPost {
  id: string
  liked?: boolean
  likeCount?: number
}

const reactionOf = ({ liked = false, likeCount = 0 }: LikedPost) => ({ liked, likeCount })

/** The like state of a post, and the function that toggles it for a signed-in viewer. */
export function usePostLike(post: LikedPost) {
  const loadedReaction = reactionOf(post)
  const [reaction, setReaction] = useState(loadedReaction)
  const [lastLoaded, setLastLoaded] = useState(loadedReaction)
  const ask = useAsk()
  const { busy, error, run } = useAction()
  const change = useUndoableChange()

  if (lastLoaded.liked !== loadedReaction.liked || lastLoaded.likeCount !== loadedReaction.likeCount) {
    setLastLoaded(loadedReaction)
    // While a request is running, its response will be newer than the loaded data.
    if (!busy) setReaction(loadedReaction)
  }

  const toggle = () =>
    run(async () => {
      const newReaction = { liked: !reaction.liked, likeCount: nextLikeCount(reaction, !reaction.liked) }
      await change({
        show: changed => setReaction(changed ? newReaction : reaction),
        async send() {
          const path = `/api/beta/channel-posts/${encodeURIComponent(post.id)}/like` as const
          const body = { liked: newReaction.liked }
          const response = await ask<'setChannelPostLiked'>(path, { body, ifLost: 'sendAgain' })
          setReaction(response)
          // Updates the other pages that show this post.
          updateCachedData(READS.post, data => withReaction(data, post.id, response))
        },
      })
    })
  return { reaction, toggle, error: error ?? '' }
}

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
  const { liked, likeCount } = reactionOf(post)
  const [reaction, setReaction] = useState({ liked, likeCount })
  const [read, setRead] = useState({ liked, likeCount })
  const ask = useAsk()
  const { busy, error, run } = useAction()
  const change = useUndoableChange()

  if (read.liked !== liked || read.likeCount !== likeCount) {
    setRead({ liked, likeCount })
    /** While a request is running, its response will be newer than the loaded data. */
    if (!busy) setReaction({ liked, likeCount })
  }

  const toggle = () =>
    run(async () => {
      const wished = { liked: !reaction.liked, likeCount: nextLikeCount(reaction, !reaction.liked) }
      await change({
        show: changed => setReaction(changed ? wished : reaction),
        async send() {
          const address = `/api/beta/channel-posts/${encodeURIComponent(post.id)}/like` as const
          const body = { liked: wished.liked }
          const answer = await ask<'setChannelPostLiked'>(address, { body, ifLost: 'sendAgain' })
          setReaction(answer)
          /** Updates the other pages that show this post. */
          updateCachedData(READS.post, data => withReaction(data, post.id, answer))
        },
      })
    })
  return { reaction, toggle, error: error ?? '' }
}

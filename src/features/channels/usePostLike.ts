import { useState } from 'react'
import { patchReads } from '@/client/load/patchReads'
import { READS } from '@/client/load/readPatterns'
import { useAsk } from '@/client/useAsk'
import { useAction } from '@/design/pieces/useAction'
import { useUndoable } from '@/design/toast/useUndoable'
import { likedCount } from '@/rules/likedCount'
import { withReaction } from '@/rules/withReaction'

interface LikedPost {
  id: string
  liked?: boolean
  likeCount?: number
}

const reactionOf = ({ liked = false, likeCount = 0 }: LikedPost) => ({ liked, likeCount })

/** The viewer's like of one post. For guests the screen leads to the sign-in instead. */
export function usePostLike(post: LikedPost) {
  const { liked, likeCount } = reactionOf(post)
  const [reaction, setReaction] = useState({ liked, likeCount })
  const [read, setRead] = useState({ liked, likeCount })
  const ask = useAsk()
  const { busy, error, run } = useAction()
  const change = useUndoable()

  /** What the page reads while a like is on its way is older than the answer to come. */
  if (read.liked !== liked || read.likeCount !== likeCount) {
    setRead({ liked, likeCount })
    if (!busy) setReaction({ liked, likeCount })
  }

  const toggle = () =>
    run(async () => {
      const wished = { liked: !reaction.liked, likeCount: likedCount(reaction, !reaction.liked) }
      await change({
        show: changed => setReaction(changed ? wished : reaction),
        async send() {
          const address = `/api/beta/channel-posts/${encodeURIComponent(post.id)}/like` as const
          const body = { liked: wished.liked }
          const answer = await ask<'setChannelPostLiked'>(address, { body, ifLost: 'sendAgain' })
          setReaction(answer)
          /** The other pages that show the post find it as it was left here. */
          patchReads(READS.post, data => withReaction(data, post.id, answer))
        },
      })
    })
  return { reaction, toggle, error: error ?? '' }
}

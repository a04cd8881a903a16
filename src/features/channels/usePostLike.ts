import { useState } from 'react'
import { ask } from '@/client/ask'
import { patchReads } from '@/client/load/patchReads'
import { READS } from '@/client/load/readPatterns'
import { useVorda } from '@/client/useVorda'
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

function likePost(id: string, liked: boolean, expectedViewer: string | undefined) {
  return ask<'setChannelPostLiked'>(`/api/beta/channel-posts/${encodeURIComponent(id)}/like`, {
    method: 'PUT',
    body: { liked },
    expectedViewer,
    ifLost: 'sendAgain',
  })
}

/** The viewer's like of one post. For guests the screen leads to the sign-in instead. */
export function usePostLike(post: LikedPost) {
  const { liked, likeCount } = reactionOf(post)
  const [reaction, setReaction] = useState({ liked, likeCount })
  const [read, setRead] = useState({ liked, likeCount })
  const { viewer } = useVorda()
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
          const answer = await likePost(post.id, wished.liked, viewer?.id)
          setReaction(answer)
          /** The other pages that show the post find it as it was left here. */
          patchReads(READS.post, data => withReaction(data, post.id, answer))
        },
      })
    })
  return { reaction, toggle, error: error ?? '' }
}

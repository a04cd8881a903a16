import { useRef, useState } from 'react'
import { ask } from '@/client/ask'
import { patchReads } from '@/client/load/patchReads'
import { useWrite } from '@/client/useWrite'
import { withPostReaction } from '@/rules/channels/withPostReaction'

interface LikedPost {
  id: string
  liked?: boolean
  likeCount?: number
}

/** Where posts are read, alone and in lists. */
const POST_READS = /\/(?:channel-posts|public-posts|purchased-posts)(?:\/|\?|$)/

const reactionOf = ({ liked = false, likeCount = 0 }: LikedPost) => ({ liked, likeCount })

/** The viewer's like of one post. For guests the screen leads to the sign-in instead. */
export function usePostLike(post: LikedPost) {
  const { liked, likeCount } = reactionOf(post)
  const [reaction, setReaction] = useState({ liked, likeCount })
  const [read, setRead] = useState({ liked, likeCount })
  const toggling = useRef(false)
  const write = useWrite((wanted: boolean, viewer) =>
    ask<'setChannelPostLiked'>(`/api/beta/channel-posts/${encodeURIComponent(post.id)}/like`, {
      method: 'PUT',
      body: { liked: wanted },
      expectedViewer: viewer,
    }),
  )

  /** What the page reads while a like is on its way is older than the answer to come. */
  if (read.liked !== liked || read.likeCount !== likeCount) {
    setRead({ liked, likeCount })
    if (!write.busy) setReaction({ liked, likeCount })
  }

  async function toggle() {
    if (toggling.current) return
    toggling.current = true
    const wanted = !reaction.liked
    setReaction({ liked: wanted, likeCount: Math.max(0, reaction.likeCount + (wanted ? 1 : -1)) })
    const answer = await write.run(wanted)
    setReaction(answer ?? reaction)
    /** The other pages that show the post find it as it was left here. */
    if (answer) patchReads(POST_READS, data => withPostReaction(data, post.id, answer))
    toggling.current = false
  }
  return { reaction, toggle, error: write.error ?? '' }
}

import { useEffect, useState } from 'react'
import { isUnanswered } from '@/client/http/ClientError'
import { useAsk } from '@/client/useAsk'
import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { ClipFeedItem } from '@/contract/catalog'
import type { ReactionResult } from '@/contract/comments'
import { errorMessage } from '@/copy/errorMessage'
import { goTo } from '@/design/navigation/goTo'
import { useAction } from '@/design/pieces/useAction'
import { setThreadLiked } from '@/features/playback/setThreadLiked'
import { signInPath } from '@/rules/auth/signInPath'
import { commentThreadPath } from '@/rules/comments/commentThreadPath'
import { nextLikeCount } from '@/rules/nextLikeCount'
import { clipConversation } from '@/rules/shorts/clipConversation'
import { clipWords } from '@/rules/shorts/clipWords'

const ERROR_MS = 4000

/** The likes and the number of comments of one short. Loads nothing until the short has been on screen. */
export function useClipEngagement(item: ClipFeedItem, active: boolean) {
  const { viewer, locale } = useVorda()
  const ask = useAsk()
  const say = useWords(clipWords)
  const [wasActive, setWasActive] = useState(active)
  if (active && !wasActive) setWasActive(true)
  const thread = clipConversation(item)
  const path = commentThreadPath(thread)
  const likes = useRead<'episodeReaction' | 'clipReaction'>(wasActive ? `${path}/like` : null)
  const comments = useRead<'episodeComments' | 'clipComments'>(
    wasActive ? `${path}/comments?sort=TOP&limit=1` : null,
  )
  // Result of the viewer's own like, shown instead of `likes.data`. Null before the first like and after a
  // lost response, when `ask` refetches `likes`.
  const [ownReaction, setOwnReaction] = useState<ReactionResult | null>(null)
  const [error, setError] = useState<string | null>(null)
  const { run } = useAction()
  const reaction = ownReaction ?? likes.data

  useEffect(() => {
    if (!error) return
    const timer = setTimeout(() => setError(null), ERROR_MS)
    return () => clearTimeout(timer)
  }, [error])

  async function saveLike(liked: boolean) {
    setError(null)
    if (reaction) setOwnReaction({ liked, likeCount: nextLikeCount(reaction, liked) })
    try {
      setOwnReaction(await setThreadLiked(ask, thread, liked))
    } catch (failure) {
      setOwnReaction(isUnanswered(failure) ? null : reaction)
      setError(errorMessage(failure, locale))
    }
  }

  /**
   * Likes or unlikes the short and returns whether it is liked now. Only viewers with a verified email can
   * like.
   */
  function like(liked: boolean): boolean {
    if (!viewer) {
      const returnPath = `/clips/${encodeURIComponent(item.work.slug)}?clip=${encodeURIComponent(item.id)}`
      goTo(signInPath(returnPath))
      return false
    }
    if (!viewer.emailVerified) {
      setError(say('verifyToLike'))
      return false
    }
    if (reaction?.liked !== liked) void run(() => saveLike(liked))
    return liked
  }

  return {
    thread,
    liked: reaction?.liked === true,
    likeCount: reaction?.likeCount ?? null,
    likesFailed: !reaction && likes.error !== null,
    commentTotal: comments.data?.total ?? null,
    commentsFailed: comments.error !== null,
    error,
    toggleLike: () => void like(reaction?.liked !== true),
    likeOnly: () => like(true),
    refreshComments: () => void comments.reload(),
  }
}

export type ClipEngagement = ReturnType<typeof useClipEngagement>

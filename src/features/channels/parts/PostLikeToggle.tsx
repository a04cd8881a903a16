import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { goTo } from '@/design/navigation/goTo'
import { signInPath } from '@/rules/auth/signInPath'
import { LikeToggle } from '../LikeToggle'
import type { usePostLike } from '../usePostLike'

interface PostLikeToggleProps {
  like: ReturnType<typeof usePostLike>
  look?: 'button' | 'text'
  testID?: string
  /** Path that a guest returns to after signing in. */
  returnTo: string
}

/** The like button of a post. It sends guests to sign-in. */
export function PostLikeToggle({ like, look, testID, returnTo }: PostLikeToggleProps) {
  const { viewer, locale } = useVorda()
  const { reaction, toggle } = like
  const liked = viewer !== null && reaction.liked
  const toggleLabel = liked ? 'postCard.unlike' : 'reactions.like'
  return (
    <LikeToggle
      look={look}
      testID={testID}
      liked={liked}
      count={reaction.likeCount}
      label={message(locale, viewer ? toggleLabel : 'postCard.signInToLike')}
      onPress={() => {
        if (viewer) void toggle()
        else goTo(signInPath(returnTo))
      }}
    />
  )
}

import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CommunityComment } from '@/contract/comments'
import { formatNumber } from '@/copy/format'
import { message } from '@/copy/message'
import { appRadius } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { KTextButton } from '@/design/kit/KTextButton'
import { useOpenSignIn } from '@/design/navigation/useOpenSignIn'
import { theme, web } from '@/design/theme'
import { useOnChannelTeam } from '@/features/account/MyChannelProvider'
import { commentWords } from '@/rules/comments/commentWords'
import { isReadableComment } from '@/rules/comments/isReadableComment'
import type { CommentChannel } from '../../CommentChannel'
import { CommentMenu } from './CommentMenu'
import { CreatorFace } from './CreatorFace'
import type { CommentActions } from './useCommentActions'

interface ActionsRowProps {
  actions: CommentActions
  creator: CommentChannel | undefined
  onReply: (() => void) | undefined
}

/** The buttons below a comment: like, heart, reply and the menu. */
export function ActionsRow({ actions, creator, onReply }: ActionsRowProps) {
  const { viewer, locale } = useVorda()
  const signIn = useOpenSignIn()
  const { busy, comment } = actions
  const { liked, likeCount } = comment
  const menu = <CommentMenu actions={actions} creator={creator} />
  if (!isReadableComment(comment)) return menu
  const likeWord = liked ? 'community.unlikeComment' : 'community.likeComment'
  return (
    <View style={styles.row}>
      <KTextButton
        testID="comment-like"
        pressed={liked}
        disabled={busy || viewer?.emailVerified === false}
        accessibilityLabel={message(locale, viewer ? likeWord : 'community.signInToLikeComment')}
        onPress={viewer ? actions.like : signIn}
        layout={styles.centred}
      >
        <Icon name="thumb" size={16} color={liked ? web.text1 : web.text2} filled={liked} />
        {likeCount >= 1 && formatNumber(likeCount, locale)}
      </KTextButton>
      <CreatorHeart actions={actions} creator={creator} comment={comment} />
      {onReply && (
        <KTextButton testID="comment-reply" disabled={busy} onPress={onReply} layout={styles.centred}>
          <Icon name="reply" size={16} color={web.text2} />
          {message(locale, 'community.reply')}
        </KTextButton>
      )}
      {menu}
    </View>
  )
}

interface CreatorHeartProps {
  actions: CommentActions
  creator: CommentChannel | undefined
  comment: CommunityComment
}

/** The channel's heart on a comment. The channel's team can add and remove it, everyone else only sees it. */
function CreatorHeart({ actions, creator, comment }: CreatorHeartProps) {
  const { viewer, locale } = useVorda()
  const say = useWords(commentWords)
  const isOnTeam = useOnChannelTeam(creator?.id)
  const { creatorHeart } = comment
  const badge = (
    <View style={styles.badge}>
      <CreatorFace creator={creator} />
      <View style={styles.disc}>
        <Icon name="heart" size={12} color={web.brand} filled />
      </View>
    </View>
  )
  if (viewer?.emailVerified && isOnTeam && creator && comment.state === 'PUBLIC') {
    return (
      <KTextButton
        testID="creator-heart"
        pressed={creatorHeart}
        disabled={actions.busy}
        accessibilityState={{ selected: creatorHeart, disabled: actions.busy, busy: actions.busy }}
        accessibilityLabel={message(
          locale,
          creatorHeart ? 'community.removeCreatorHeart' : 'community.creatorHeart',
        )}
        onPress={actions.heart}
        layout={styles.centred}
      >
        {creatorHeart ? badge : <Icon name="heart" size={16} color={web.text2} />}
      </KTextButton>
    )
  }
  if (!creatorHeart) return null
  const label = say('lovedBy', { name: creator?.name ?? say('creator') })
  return (
    <View accessible accessibilityRole="image" accessibilityLabel={label}>
      {badge}
    </View>
  )
}

const BADGE_SIZE = 22
const DISC_SIZE = 16

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: theme.space[20], minHeight: 32 },
  centred: { alignSelf: 'center' },
  badge: { width: BADGE_SIZE, height: BADGE_SIZE },
  disc: {
    position: 'absolute',
    right: -4,
    bottom: -4,
    width: DISC_SIZE,
    height: DISC_SIZE,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: appRadius.pill,
    backgroundColor: web.surface1,
  },
})

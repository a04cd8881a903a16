import type { ReactNode } from 'react'
import {
  Pressable,
  StyleSheet,
  useWindowDimensions,
  View,
  type StyleProp,
  type ViewStyle,
} from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { ClipFeedItem } from '@/contract/catalog'
import { formatCompactCount, formatCount, metaLine } from '@/copy/format'
import { commentCountLabel } from '@/copy/labels'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { Artwork } from '@/design/artwork/Artwork'
import { Icon } from '@/design/icons/Icon'
import { ariaState } from '@/design/kit/control'
import { goTo } from '@/design/navigation/goTo'
import { theme, web } from '@/design/theme'
import { sharePublicPath } from '@/features/attribution/sharePublicPath'
import { FittedText } from '@/platform/fittedText'
import { onlyInBrowsers } from '@/platform/webOnly'
import { LIKE_COUNT_FORMS } from '@/rules/likeForms'
import { clipWords } from '@/rules/shorts/clipWords'
import type { OpenCommentsRequest } from './useClipComments'
import type { ClipEngagement } from './useClipEngagement'

interface ClipRailProps {
  item: ClipFeedItem
  engagement: ClipEngagement
  layout: StyleProp<ViewStyle>
  onComments: (request: OpenCommentsRequest) => void
}

/** The buttons at the side of a short: like, comments, share and series. */
export function ClipRail({ item, engagement, layout, onComments }: ClipRailProps) {
  const { locale } = useVorda()
  const say = useWords(clipWords)
  const { commentTotal, commentsFailed, likeCount, liked, likesFailed, thread } = engagement
  // A trailer that belongs to an episode shows that episode's likes and comments.
  const isShort = thread.kind === 'CLIP'
  const likeLabel = isShort
    ? say(liked ? 'unlikeShort' : 'likeShort')
    : message(locale, liked ? 'reactions.unlikeEpisode' : 'reactions.likeEpisode')
  /** Returns a space while the number is loading, so that the line keeps its height. */
  const countText = (count: number | null, word: string, failed: boolean) => {
    if (count) return formatCompactCount(count, locale)
    return count === 0 || failed ? word : ' '
  }
  const comments = message(locale, 'comments.title')
  const { id, work } = item
  const slug = encodeURIComponent(work.slug)
  return (
    <View style={[styles.rail, layout]}>
      <RailAction
        testID="clip-like"
        label={likeLabel}
        value={likeCount === null ? undefined : formatCount(likeCount, LIKE_COUNT_FORMS, locale)}
        text={countText(likeCount, message(locale, 'reactions.like'), likesFailed)}
        on={liked}
        onPress={engagement.toggleLike}
      >
        <Icon name="heart" size={28} color={liked ? web.brandText : web.text1} filled />
      </RailAction>
      <RailAction
        testID="clip-comments"
        label={comments}
        value={commentTotal === null ? undefined : (commentCountLabel(commentTotal, locale) ?? '')}
        text={countText(commentTotal, say('comments'), commentsFailed)}
        onPress={() =>
          onComments({
            thread,
            total: commentTotal,
            refresh: engagement.refreshComments,
            channel: item.channel,
          })
        }
      >
        <Icon name="comment" size={28} color={web.text1} />
      </RailAction>
      <RailAction
        label={say('shareShort')}
        text={say('share')}
        onPress={() => void sharePublicPath(`/work/${slug}?clip=${id}`)}
      >
        <Icon name="upload" size={28} color={web.text1} />
      </RailAction>
      <RailAction label={say('series', { title: work.title })} onPress={() => goTo(`/work/${slug}`)}>
        <View style={styles.poster}>
          <Artwork uri={work.posterUrl} style={styles.picture} />
        </View>
      </RailAction>
    </View>
  )
}

interface RailActionProps {
  testID?: string
  label: string
  value?: string
  text?: string
  disabled?: boolean
  on?: boolean
  onPress: () => void
  children: ReactNode
}

/** Font size of all labels, in points. */
const TEXT_PT = 11

export function RailAction({
  testID,
  label,
  value,
  text,
  disabled = false,
  on = false,
  onPress,
  children,
}: RailActionProps) {
  const { fontScale } = useWindowDimensions()
  return (
    <Pressable
      testID={testID}
      accessibilityRole="button"
      accessibilityLabel={label}
      accessibilityValue={{ text: value }}
      // Browsers ignore the value of a button, so there the label contains it.
      {...onlyInBrowsers({ 'aria-label': metaLine([label, value]) })}
      {...ariaState({ disabled, selected: on })}
      disabled={disabled}
      onPress={onPress}
      style={[styles.action, disabled && styles.disabled]}
    >
      <View style={styles.icon}>{children}</View>
      {/* Ignores the text size that is set on the phone, because a larger text would not fit. */}
      {text !== undefined && (
        <FittedText style={[styles.text, { fontSize: TEXT_PT / fontScale }]}>{text}</FittedText>
      )}
    </Pressable>
  )
}

const styles = StyleSheet.create({
  rail: { gap: theme.space[14], alignItems: 'center' },
  action: { width: 56, alignItems: 'center', gap: 2 },
  disabled: { opacity: 0.45 },
  icon: { minWidth: 32, minHeight: 32, alignItems: 'center', justifyContent: 'center' },
  text: {
    ...appText.caption,
    minHeight: appText.caption.lineHeight,
    width: 56,
    color: web.text1,
    textAlign: 'center',
  },
  picture: { width: 40, height: 40 },
  poster: { width: 40, height: 40, borderRadius: theme.radius.md, overflow: 'hidden' },
})

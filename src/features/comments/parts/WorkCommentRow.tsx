import { Pressable, StyleSheet, Text } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { CommunityComment } from '@/contract/comments'
import { appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { goTo } from '@/design/navigation/goTo'
import { linkProps } from '@/design/navigation/linkProps'
import { theme, web } from '@/design/theme'
import { useTitleLines } from '@/design/useLargeText'
import { commentThreadOf, commentThreadPath } from '@/rules/comments/commentThreadPath'
import { commentSource, type CommentableContent, type CommentSource } from '@/rules/comments/workCommunity'
import type { CommentCardProps } from '../CommentCard'
import type { CommentChannel } from '../CommentChannel'
import { CommentThread } from '../CommentThread'

interface WorkCommentRowProps {
  comment: CommunityComment
  content: CommentableContent
  creator: CommentChannel
  refresh: () => Promise<void>
  onReveal: (id: string) => void
  revealing: CommentCardProps['revealing']
}

/**
 * A comment in the list of all comments on a work. "Reply" and a link open the page where the comment was
 * written.
 */
export function WorkCommentRow({
  comment,
  content,
  creator,
  refresh,
  onReveal,
  revealing,
}: WorkCommentRowProps) {
  const { locale } = useVorda()
  const source = commentSource(comment, content, locale)
  const openSource = source ? () => goTo(source.href) : undefined
  return (
    <CommentThread
      comment={comment}
      threadBase={commentThreadPath(commentThreadOf(comment))}
      creator={creator}
      source={source && <SourceLink source={source} />}
      reply={openSource}
      jump={openSource}
      refresh={refresh}
      reveal={onReveal}
      revealing={revealing}
    />
  )
}

function SourceLink({ source: { kind, title, href } }: { source: CommentSource }) {
  const titleLines = useTitleLines(1)
  return (
    <Pressable
      {...linkProps(href)}
      accessibilityLabel={title ? `${kind} · ${title}` : kind}
      hitSlop={HIT_SLOP}
      style={({ pressed }) => [styles.source, pressed && styles.pressed]}
    >
      <Icon name="play" size={10} color={web.text2} filled />
      <Text numberOfLines={titleLines} style={styles.sourceText}>
        <Text style={styles.kind}>{kind}</Text>
        {title && ` · ${title}`}
      </Text>
      <Icon name="chevron" size={12} color={web.text3} />
    </Pressable>
  )
}

const HIT_SLOP = { top: 8, bottom: 8 }

const styles = StyleSheet.create({
  source: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: theme.space[6],
    maxWidth: '100%',
  },
  sourceText: { ...appText.caption, flexShrink: 1, color: web.text2 },
  kind: { fontWeight: '700' },
  pressed: { opacity: 0.6 },
})

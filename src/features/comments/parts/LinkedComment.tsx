import { StyleSheet, Text } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CommunityComment } from '@/contract/comments'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { KCard } from '@/design/kit/KCard'
import { web } from '@/design/theme'
import { commentAuthorName } from '@/rules/comments/commentAuthor'
import { commentWords } from '@/rules/comments/commentWords'
import type { CommentChannel } from '../CommentChannel'
import { CommentThread } from '../CommentThread'
import type { Thread } from './useThread'

interface LinkedCommentProps {
  read: Thread
  channel?: CommentChannel
  raised?: boolean
  onSeek?: (seconds: number) => void
}

/** The comment that a link points at, above all others. */
export function LinkedComment({ read, channel, raised = false, onSeek }: LinkedCommentProps) {
  const { viewer, locale } = useVorda()
  const words = useWords(commentWords)
  const { data: comment, reload } = read.linked
  const { answer, wayToField } = read
  if (!comment) return null
  const { id, parentId } = comment
  /** The comment stays in sight, where a keyboard would cover it. */
  function reply(answered: CommunityComment) {
    answer?.(answered)
    const name = commentAuthorName(answered, locale)
    if (viewer) wayToField.leadBack(message(locale, 'commentComposer.replyingTo', { name }))
  }
  return (
    <KCard testID="linked-comment" tone={raised ? 'surface2' : 'surface1'}>
      <Text accessibilityRole="header" style={styles.title}>
        {words('linked')}
      </Text>
      <CommentThread
        alone
        comment={comment}
        threadBase={read.base}
        parent={parentId === null ? null : { id: parentId, replyCount: 0, ...read.answered }}
        creator={channel}
        refresh={reload}
        reveal={read.reveal}
        revealing={read.revealingOf(id, read.linked)}
        reply={answer && reply}
        onSeek={onSeek}
        inserted={read.posted}
        onDeleted={read.dropPosted}
      />
    </KCard>
  )
}

const styles = StyleSheet.create({ title: { ...appText.labelMedium, color: web.text2 } })

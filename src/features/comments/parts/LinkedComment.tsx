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
import { CommentThread } from '../CommentThread'
import type { CommentThreadState } from './useCommentThread'

interface LinkedCommentProps {
  read: CommentThreadState
  raised?: boolean
}

/** The comment that a link opens, shown above the others. */
export function LinkedComment({ read, raised = false }: LinkedCommentProps) {
  const { viewer, locale } = useVorda()
  const words = useWords(commentWords)
  const { data: comment, reload } = read.linked
  const { answer, commentField } = read
  if (!comment) return null
  const { id, parentId } = comment
  /**
   * Moves the screen reader to the comment field without opening the keyboard, which would cover the comment.
   */
  function reply(answered: CommunityComment) {
    answer?.(answered)
    const name = commentAuthorName(answered, locale)
    if (viewer) commentField.returnFocus(message(locale, 'commentComposer.replyingTo', { name }))
  }
  return (
    <KCard testID="linked-comment" tone={raised ? 'surface2' : 'surface1'}>
      <Text accessibilityRole="header" style={styles.title}>
        {words('linked')}
      </Text>
      <CommentThread
        {...read.commentProps}
        isLast
        comment={comment}
        parent={parentId === null ? null : { id: parentId, replyCount: 0, ...read.linkedParent }}
        refresh={reload}
        revealing={read.revealStateOf(id, read.linked)}
        reply={answer && reply}
      />
    </KCard>
  )
}

const styles = StyleSheet.create({ title: { ...appText.labelMedium, color: web.text2 } })

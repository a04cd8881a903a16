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
  threadState: CommentThreadState
  raised?: boolean
}

/** The comment that a link opens, shown above the others. */
export function LinkedComment({ threadState, raised = false }: LinkedCommentProps) {
  const { viewer, locale } = useVorda()
  const say = useWords(commentWords)
  const { data: comment, reload } = threadState.linked
  const { startReply, commentField } = threadState
  if (!comment) return null
  const { id, parentId } = comment
  /**
   * Moves the screen reader to the comment field without opening the keyboard, which would cover the comment.
   */
  function reply(repliedComment: CommunityComment) {
    startReply?.(repliedComment)
    const name = commentAuthorName(repliedComment, locale)
    if (viewer) commentField.focusAndAnnounce(message(locale, 'commentComposer.replyingTo', { name }))
  }
  return (
    <KCard testID="linked-comment" tone={raised ? 'surface2' : 'surface1'}>
      <Text accessibilityRole="header" style={styles.title}>
        {say('linked')}
      </Text>
      <CommentThread
        {...threadState.commentProps}
        inserted={threadState.postedComments}
        isLast
        comment={comment}
        // Until `linkedParent` has loaded, the other replies to it are not offered.
        parent={parentId === null ? null : { id: parentId, replyCount: 0, ...threadState.linkedParent }}
        refresh={reload}
        revealing={threadState.revealStateOf(id, threadState.linked)}
        reply={startReply && reply}
      />
    </KCard>
  )
}

const styles = StyleSheet.create({ title: { ...appText.labelMedium, color: web.text2 } })

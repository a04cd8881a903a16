import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CommunityComment } from '@/contract/comments'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { KTextButton } from '@/design/kit/KTextButton'
import { Spinner } from '@/design/kit/Spinner'
import { EmptyShowcase } from '@/design/pieces/EmptyShowcase'
import { LoadState } from '@/design/pieces/LoadState'
import { FadingIn } from '@/design/skeleton/FadingIn'
import { RowsSkeleton } from '@/design/skeleton/RowsSkeleton'
import { useArrival } from '@/design/skeleton/useArrival'
import { theme, web } from '@/design/theme'
import { commentWords } from '@/rules/comments/commentWords'
import { CommentThread, type CommentThreadProps } from '../CommentThread'
import { useCommentFormValue } from './composer/useCommentForm'
import { useStableFunction } from './useStableFunction'
import type { CommentThreadState } from './useCommentThread'

interface ThreadRowsProps {
  threadState: CommentThreadState
  /**
   * Pass this for comments in a sheet. Called with the height needed for the first comment, or for the
   * message shown instead of comments.
   */
  onFirstHeight?: (height: number) => void
}

/** The comments of a thread, the comment or reply being sent, and the loading, error and empty states. */
export function ThreadRows({ threadState, onFirstHeight }: ThreadRowsProps) {
  const { locale } = useVorda()
  const say = useWords(commentWords)
  const { pages, rows, postedComments, startReply, inputRef } = threadState
  const sendingDraft = useCommentFormValue(threadState.form, state => (state.sending ? state.value : null))
  const arrived = useArrival(threadState.hasLoaded)

  const reply = useStableFunction((comment: CommunityComment) => {
    startReply?.(comment)
    inputRef.current?.focus()
  })
  /** Reports the height of a message that is shown in place of the first comment. */
  const renderMeasured = (content: ReactNode) => (
    <View onLayout={({ nativeEvent }) => onFirstHeight?.(nativeEvent.layout.height)}>{content}</View>
  )
  const loadingState = (
    <LoadState
      state={pages.state}
      skeleton={!threadState.hasLoaded && <RowsSkeleton count={3} thumb={36} padded={false} />}
    />
  )
  const commentProps = { ...threadState.commentProps, reply: startReply && reply }
  /** Returns undefined without replies, so that a new comment doesn't render all other rows again. */
  const postedRepliesTo = (id: string) => {
    const replies = postedComments.filter(({ parentId }) => parentId === id)
    return replies.length > 0 ? replies : undefined
  }
  const comments = rows.map((comment, index) => (
    <CommentRow
      key={comment.id}
      comment={comment}
      inserted={postedRepliesTo(comment.id)}
      revealing={threadState.revealStateOf(comment.id, pages.state)}
      onRequiredHeight={index === 0 ? onFirstHeight : undefined}
      commentProps={commentProps}
    />
  ))
  return (
    <>
      {threadState.failed ? renderMeasured(loadingState) : loadingState}
      {threadState.hasLoaded &&
        rows.length === 0 &&
        !sendingDraft &&
        renderMeasured(
          <EmptyShowcase
            compact
            raised={onFirstHeight !== undefined}
            art="comments"
            title={say('emptyTitle')}
          >
            {say(threadState.thread.kind === 'POST' ? 'emptyPostText' : 'emptyText')}
          </EmptyShowcase>,
        )}
      {sendingDraft && (
        <View style={styles.sending}>
          <Text style={styles.sent}>{sendingDraft.body}</Text>
          <Text style={styles.quiet}>{say('posting')}</Text>
        </View>
      )}
      {arrived ? <FadingIn>{comments}</FadingIn> : comments}
      {pages.loading && <Spinner diameter={theme.space[24]} color={theme.accent} />}
      {pages.failed && (
        <KTextButton tone="strong" onPress={() => pages.loadMore?.()}>
          {message(locale, 'community.retry')}
        </KTextButton>
      )}
    </>
  )
}

interface CommentRowProps extends Pick<
  CommentThreadProps,
  'comment' | 'inserted' | 'revealing' | 'onRequiredHeight'
> {
  commentProps: Omit<CommentThreadProps, 'comment'>
}

/**
 * Lets React Compiler reuse the rendered `CommentThread` until one of these props changes. A rest object
 * (`...props`) would be new at each render and prevent that.
 */
const CommentRow = ({ comment, inserted, revealing, onRequiredHeight, commentProps }: CommentRowProps) => (
  <CommentThread
    {...commentProps}
    comment={comment}
    inserted={inserted}
    revealing={revealing}
    onRequiredHeight={onRequiredHeight}
  />
)

const styles = StyleSheet.create({
  sending: { gap: theme.space[4], paddingVertical: theme.space[12], opacity: 0.7 },
  sent: { ...appText.body, color: web.text1 },
  quiet: { ...appText.label, flexShrink: 1, color: web.text2 },
})

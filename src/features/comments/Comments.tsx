import { StyleSheet, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { KSectionHead } from '@/design/kit/KSectionHead'
import { KTextButton } from '@/design/kit/KTextButton'
import { goTo } from '@/design/navigation/goTo'
import { useOnScrollEnd } from '@/design/screen/useOnScrollEnd'
import { theme, web } from '@/design/theme'
import type { CommentThreadRef } from '@/rules/comments/commentThreadPath'
import type { CommentChannel } from './CommentChannel'
import { CommentComposer } from './CommentComposer'
import { CommentSettings } from './CommentSettings'
import { useCommentFormValue } from './parts/composer/useCommentForm'
import { CommentThreadProvider } from './parts/CommentThreadProvider'
import { LinkedComment } from './parts/LinkedComment'
import { ThreadRows } from './parts/ThreadRows'
import { useCommentThread } from './parts/useCommentThread'

interface CommentsProps {
  thread: CommentThreadRef
  /** Shown instead of the title "Comments". */
  title?: string
  channel?: CommentChannel
}

/** The comments at the end of a scrolling page, with the field to write one. */
export function Comments(props: CommentsProps) {
  const { viewer } = useVorda()
  const { kind, id } = props.thread
  // The key keeps typed text from appearing for another viewer or in another thread.
  return <ThreadComments key={`${viewer?.id} ${kind} ${id}`} {...props} />
}

function ThreadComments({ thread, title, channel }: CommentsProps) {
  const { viewer, locale } = useVorda()
  const threadState = useCommentThread(thread, channel)
  useOnScrollEnd(threadState.more !== null, () => threadState.more?.())
  const { sort, setSort, total } = threadState
  const isReplying = useCommentFormValue(threadState.form, state => state.value.parent !== null)
  const isTopFirst = sort === 'TOP'
  const orderLabel = message(locale, isTopFirst ? 'community.topComments' : 'community.newestFirst')
  return (
    <CommentThreadProvider threadState={threadState}>
      <View style={styles.panel}>
        <View style={styles.head}>
          <KSectionHead
            title={title ?? message(locale, 'comments.title')}
            count={isReplying || total === null ? undefined : total}
            action={
              threadState.hasComments && (
                <KTextButton
                  accessibilityLabel={message(locale, 'comments.sort')}
                  accessibilityValue={{ text: orderLabel }}
                  onPress={() => setSort(isTopFirst ? 'NEWEST' : 'TOP')}
                >
                  {orderLabel}
                </KTextButton>
              )
            }
            layout={styles.title}
          />
          <CommentSettings hasComments={threadState.hasComments} />
        </View>
        {/* The menu of `CommentSettings` also opens the list of blocked users. */}
        {viewer?.emailVerified && (
          <KTextButton onPress={() => goTo('/blocked-users')}>
            {message(locale, 'comments.blockedUsers')}
          </KTextButton>
        )}
        <LinkedComment threadState={threadState} />
        {!threadState.failed && <CommentComposer threadState={threadState} />}
        <ThreadRows threadState={threadState} />
      </View>
    </CommentThreadProvider>
  )
}

const styles = StyleSheet.create({
  panel: {
    gap: theme.space[12],
    paddingTop: theme.space[20],
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: web.line,
  },
  head: { flexDirection: 'row', alignItems: 'center', gap: theme.space[8] },
  title: { flex: 1 },
})

import { StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { RowsSkeleton } from '@/design/skeleton/RowsSkeleton'
import { theme, web } from '@/design/theme'
import { commentAuthorName } from '@/rules/comments/commentAuthor'
import { CommentComposer } from '../CommentComposer'
import type { CommentComposerProps } from './composer/Composer'
import type { Thread } from './useThread'
import type { WritingHere } from './useWriting'

interface ThreadComposerProps extends Pick<
  CommentComposerProps,
  'askScene' | 'creator' | 'currentScene' | 'onComposerThanks' | 'sheet'
> {
  read: Thread
  writing: WritingHere
}

/** Where the viewer writes in a thread, or why they can't. */
export function ThreadComposer({ read, writing, ...composer }: ThreadComposerProps) {
  const { locale } = useVorda()
  const { replyTo, setReplyTo, setSending, input } = writing
  if (read.writable === null) return <RowsSkeleton count={1} thumb={36} padded={false} />
  if (!read.writable) {
    return (
      <View style={styles.locked}>
        <Icon name="lock" size={16} color={web.text2} />
        <Text style={styles.text}>{message(locale, 'comments.episodePurchaseRequired')}</Text>
      </View>
    )
  }
  const replied = writing.answered ?? read.find(replyTo)
  const countBefore = (parentId: string | null) =>
    (parentId === null ? read.counted : read.find(parentId)?.replyCount) ?? 0
  return (
    <CommentComposer
      {...composer}
      thread={read.thread}
      parentId={replyTo}
      replyName={replied ? commentAuthorName(replied, locale) : undefined}
      inputRef={input}
      onPosted={(comment, again) => {
        read.posted.add(comment, countBefore(comment.parentId) - (again ? 1 : 0))
        setReplyTo(null)
      }}
      onCancel={() => setReplyTo(null)}
      onSending={setSending}
      onRestoreParent={setReplyTo}
    />
  )
}

const styles = StyleSheet.create({
  locked: { flexDirection: 'row', alignItems: 'center', gap: theme.space[8], minHeight: 44 },
  text: { ...appText.label, flexShrink: 1, color: web.text2 },
})

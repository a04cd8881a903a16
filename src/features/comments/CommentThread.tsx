import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { usePages } from '@/client/usePages'
import { useVorda } from '@/client/useVorda'
import type { CommunityComment } from '@/contract/comments'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { KTextButton } from '@/design/kit/KTextButton'
import { Spinner } from '@/design/kit/Spinner'
import { LoadState } from '@/design/pieces/LoadState'
import { theme, web } from '@/design/theme'
import type { CommentThreadPath } from '@/rules/comments/commentThreadPath'
import { countWithPosted, rowsWithPosted } from '@/rules/comments/postedComments'
import { CommentCard, type CommentCardProps } from './CommentCard'
import { usePosted, usePostedAround } from './parts/PostedComments'
import { useReveals } from './parts/useReveals'

export interface CommentThreadProps extends Omit<CommentCardProps, 'children'> {
  /** Where the service keeps the thread. */
  threadBase: CommentThreadPath
}

const NO_ROWS: readonly CommunityComment[] = []

/** A comment with its replies, which open on demand. */
export function CommentThread({ threadBase, ...card }: CommentThreadProps) {
  const { locale } = useVorda()
  const posted = usePosted(usePostedAround(), NO_ROWS)
  const [open, setOpen] = useState(false)
  /** Whoever answers sees the answer. */
  const own = posted.filter(({ comment }) => comment.parentId === card.comment.id).length
  const [seen, setSeen] = useState(own)
  if (own !== seen) {
    setSeen(own)
    setOpen(true)
  }
  const replies = (shown: CommunityComment) => {
    const count = countWithPosted(shown.replyCount, posted, shown.id)
    if (shown.parentId !== null || count === 0) return null
    const one = count === 1 ? 'comments.viewOneReply' : 'comments.viewReplies'
    return (
      <>
        <Pressable
          testID="show-replies"
          accessibilityRole="button"
          aria-expanded={open}
          hitSlop={REACH}
          onPress={() => setOpen(!open)}
          style={styles.toggle}
        >
          <Text style={styles.toggleText}>
            {open ? `▾ ${message(locale, 'comments.hideReplies')}` : `▸ ${message(locale, one, { count })}`}
          </Text>
        </Pressable>
        {open && (
          <Replies
            parentId={shown.id}
            threadBase={threadBase}
            creator={card.creator}
            jump={card.jump}
            onSeek={card.onSeek}
            onDeleted={card.onDeleted}
            refreshParent={card.refresh}
          />
        )}
      </>
    )
  }
  /** The video must not move because of what the viewer opens below a comment. */
  const atRest = open ? undefined : card.onRequiredHeight
  return (
    <CommentCard {...card} onRequiredHeight={atRest}>
      {replies}
    </CommentCard>
  )
}

interface RepliesProps extends Pick<
  CommentCardProps,
  'creator' | 'jump' | 'onSeek' | 'onDeleted' | 'refreshParent'
> {
  parentId: string
  threadBase: CommentThreadPath
}

function Replies({ parentId, threadBase, ...card }: RepliesProps) {
  const { locale } = useVorda()
  const { revealIds, reveal, failureOf } = useReveals()
  const replies = usePages<'episodeComments' | 'clipComments' | 'postComments'>(
    start =>
      `${threadBase}/comments?parentId=${parentId}&limit=20&offset=${start}&sort=NEWEST${revealIds && `&revealIds=${revealIds}`}`,
    { subject: `${threadBase} ${parentId}` },
  )
  const { rows: items, more, next } = replies
  const posted = usePosted(usePostedAround(), items)
  const rows = rowsWithPosted(posted, parentId, items)
  return (
    <View>
      <LoadState state={replies} />
      {rows.map(reply => (
        <CommentCard
          key={reply.id}
          comment={reply}
          {...card}
          refresh={replies.reload}
          reveal={() => reveal(reply.id, replies.reload)}
          revealError={failureOf(reply.id, replies.error)}
        />
      ))}
      {next.loading && <Spinner diameter={theme.space[20]} color={theme.accent} />}
      {(more || next.error) && (
        <KTextButton tone="strong" onPress={more ?? (() => void next.reload())}>
          {message(locale, more ? 'comments.moreReplies' : 'community.retry')}
        </KTextButton>
      )}
    </View>
  )
}

const REACH = { top: 12, bottom: 12, left: 6, right: 6 }

const styles = StyleSheet.create({
  toggle: { alignSelf: 'flex-start' },
  toggleText: { ...appText.labelMedium, color: web.scene },
})

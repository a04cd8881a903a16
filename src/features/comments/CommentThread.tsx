import { useState } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { useVorda } from '@/client/useVorda'
import type { CommunityComment } from '@/contract/comments'
import { message } from '@/copy/message'
import { appText } from '@/design/appStyles'
import { KTextButton } from '@/design/kit/KTextButton'
import { Spinner } from '@/design/kit/Spinner'
import { LoadState } from '@/design/pieces/LoadState'
import { theme, web } from '@/design/theme'
import { COMMENT_PAGE } from '@/rules/comments/commentPages'
import type { CommentThreadPath } from '@/rules/comments/commentThreadPath'
import { rowsWithPostedComments } from '@/rules/comments/postedComments'
import { CommentCard, type CommentCardProps } from './CommentCard'
import { useCommentPages } from './parts/useCommentPages'
import { useRevealedSpoilers } from './parts/useRevealedSpoilers'

export interface CommentThreadProps extends Omit<CommentCardProps, 'children'> {
  /** The thread's path in the API. */
  threadBase: CommentThreadPath
  /**
   * Set when a link has opened a reply. `comment` is then this reply, and `parent` is the comment that it
   * replies to. The other replies to `parent` appear below.
   */
  parent?: Pick<CommunityComment, 'id' | 'replyCount'> | null
  /** Comments that the viewer has posted since the list was opened. */
  inserted?: readonly CommunityComment[]
}

const NONE: readonly CommunityComment[] = []

/** A comment with its replies, which open on demand. */
export function CommentThread({ threadBase, parent = null, inserted = NONE, ...card }: CommentThreadProps) {
  const { locale } = useVorda()
  const [open, setOpen] = useState(false)
  const topId = parent?.id ?? card.comment.id
  const own = inserted.filter(one => one.parentId === topId && one.state !== 'DELETED').length
  const [seen, setSeen] = useState(own)
  /** Opens the list of replies when the viewer has posted a reply. */
  if (own !== seen) {
    setSeen(own)
    setOpen(true)
  }
  const replies = (shown: CommunityComment) => {
    if (shown.parentId !== null && !parent) return null
    const count = Math.max(own, parent ? parent.replyCount - 1 : shown.replyCount)
    if (count === 0) return null
    const one = count === 1 ? 'comments.viewOneReply' : 'comments.viewReplies'
    return (
      <>
        <Pressable
          testID="show-replies"
          accessibilityRole="button"
          aria-expanded={open}
          hitSlop={HIT_SLOP}
          onPress={() => setOpen(!open)}
          style={styles.toggle}
        >
          <Text style={styles.toggleText}>
            {open ? `▾ ${message(locale, 'comments.hideReplies')}` : `▸ ${message(locale, one, { count })}`}
          </Text>
        </Pressable>
        {open && (
          <Replies
            parentId={topId}
            excludedId={parent && shown.id}
            threadBase={threadBase}
            inserted={inserted}
            creator={card.creator}
            jump={card.jump}
            onSeek={card.onSeek}
            refreshParent={card.refresh}
          />
        )}
      </>
    )
  }
  /** While replies are open, the height is not reported, so that the video above the list doesn't resize. */
  const atRest = open ? undefined : card.onRequiredHeight
  return (
    <CommentCard {...card} onRequiredHeight={atRest}>
      {replies}
    </CommentCard>
  )
}

interface RepliesProps extends Pick<CommentCardProps, 'creator' | 'jump' | 'onSeek' | 'refreshParent'> {
  parentId: string
  /** Id of the reply that is already shown above the others, otherwise null. */
  excludedId: string | null
  threadBase: CommentThreadPath
  inserted: readonly CommunityComment[]
}

function Replies({ parentId, excludedId, threadBase, inserted, ...card }: RepliesProps) {
  const { locale } = useVorda()
  const { revealIds, reveal, revealStateOf } = useRevealedSpoilers()
  const { state, items, loading, failed, loadMore, refresh } = useCommentPages(
    offset =>
      `${threadBase}/comments?parentId=${parentId}&limit=${COMMENT_PAGE}&offset=${offset}&sort=NEWEST${revealIds && `&revealIds=${revealIds}`}`,
    `${threadBase} ${parentId}`,
  )
  const rows = rowsWithPostedComments(inserted, parentId, items).filter(({ id }) => id !== excludedId)
  return (
    <View>
      {(state.error || items.length === 0) && <LoadState state={state} />}
      {rows.map(reply => (
        <CommentCard
          key={reply.id}
          comment={reply}
          {...card}
          refresh={refresh}
          reveal={id => reveal(id, refresh)}
          revealing={revealStateOf(reply.id, state)}
        />
      ))}
      {loading && <Spinner diameter={theme.space[20]} color={theme.accent} />}
      {loadMore && (
        <KTextButton tone="strong" onPress={loadMore}>
          {message(locale, failed ? 'community.retry' : 'comments.moreReplies')}
        </KTextButton>
      )}
    </View>
  )
}

const HIT_SLOP = { top: 12, bottom: 12, left: 6, right: 6 }

const styles = StyleSheet.create({
  toggle: { alignSelf: 'flex-start' },
  toggleText: { ...appText.labelMedium, color: web.scene },
})

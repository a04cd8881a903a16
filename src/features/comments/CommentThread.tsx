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
import { useStableFunction } from './parts/useStableFunction'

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
export function CommentThread({
  threadBase,
  parent = null,
  inserted = NONE,
  ...cardProps
}: CommentThreadProps) {
  const { locale } = useVorda()
  const [open, setOpen] = useState(false)
  const topId = parent?.id ?? cardProps.comment.id
  const postedCount = inserted.filter(
    comment => comment.parentId === topId && comment.state !== 'DELETED',
  ).length
  const [previousPostedCount, setPreviousPostedCount] = useState(postedCount)
  // Opens the list of replies when the viewer has posted one.
  if (postedCount !== previousPostedCount) {
    setPreviousPostedCount(postedCount)
    if (postedCount > previousPostedCount) setOpen(true)
  }
  const renderReplies = (shownComment: CommunityComment) => {
    // Replies have no replies of their own. Below a linked reply, the other replies to `parent` are shown.
    if (shownComment.parentId !== null && !parent) return null
    // `parent.replyCount` includes the linked reply itself.
    const loadedCount = parent ? parent.replyCount - 1 : shownComment.replyCount
    // Not the sum, because `loadedCount` may already include the replies that the viewer has just posted.
    const count = Math.max(postedCount, loadedCount)
    if (count === 0) return null
    const labelKey = count === 1 ? 'comments.viewOneReply' : 'comments.viewReplies'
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
            {open
              ? `▾ ${message(locale, 'comments.hideReplies')}`
              : `▸ ${message(locale, labelKey, { count })}`}
          </Text>
        </Pressable>
        {open && (
          <Replies
            parentId={topId}
            excludedId={parent && shownComment.id}
            threadBase={threadBase}
            inserted={inserted}
            creator={cardProps.creator}
            jump={cardProps.jump}
            onSeek={cardProps.onSeek}
            refreshParent={cardProps.refresh}
          />
        )}
      </>
    )
  }
  // While replies are open, the height is not reported, so that the video above the list doesn't resize.
  const onRequiredHeight = open ? undefined : cardProps.onRequiredHeight
  return (
    <CommentCard {...cardProps} onRequiredHeight={onRequiredHeight}>
      {renderReplies}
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

/** The replies to a comment, except `excludedId`. */
function Replies({
  parentId,
  excludedId,
  threadBase,
  inserted,
  creator,
  jump,
  onSeek,
  refreshParent,
}: RepliesProps) {
  const { locale } = useVorda()
  const { revealIds, reveal, revealStateOf } = useRevealedSpoilers()
  const {
    state,
    items,
    loading: loadingMore,
    failed: loadingMoreFailed,
    loadMore,
    refresh,
  } = useCommentPages(
    offset =>
      `${threadBase}/comments?parentId=${parentId}&limit=${COMMENT_PAGE}&offset=${offset}&sort=NEWEST${revealIds && `&revealIds=${revealIds}`}`,
    `${threadBase} ${parentId}`,
  )
  const cardProps = {
    creator,
    jump,
    onSeek,
    refreshParent,
    refresh: useStableFunction(refresh),
    reveal: useStableFunction((id: string) => reveal(id, refresh)),
  }
  const rows = rowsWithPostedComments(inserted, parentId, items).filter(({ id }) => id !== excludedId)
  return (
    <View>
      {(state.error || items.length === 0) && <LoadState state={state} />}
      {rows.map(reply => (
        <ReplyRow
          key={reply.id}
          comment={reply}
          revealing={revealStateOf(reply.id, state)}
          cardProps={cardProps}
        />
      ))}
      {loadingMore && <Spinner diameter={theme.space[20]} color={theme.accent} />}
      {loadMore && (
        <KTextButton tone="strong" onPress={loadMore}>
          {message(locale, loadingMoreFailed ? 'community.retry' : 'comments.moreReplies')}
        </KTextButton>
      )}
    </View>
  )
}

interface ReplyRowProps extends Pick<CommentCardProps, 'comment' | 'revealing'> {
  cardProps: Omit<CommentCardProps, 'comment'>
}

/** Lets React Compiler reuse the rendered `CommentCard` until one of these props changes. */
const ReplyRow = ({ comment, revealing, cardProps }: ReplyRowProps) => (
  <CommentCard {...cardProps} comment={comment} revealing={revealing} />
)

const HIT_SLOP = { top: 12, bottom: 12, left: 6, right: 6 }

const styles = StyleSheet.create({
  toggle: { alignSelf: 'flex-start' },
  toggleText: { ...appText.labelMedium, color: web.scene },
})

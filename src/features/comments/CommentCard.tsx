import { useRef, type ReactNode, type Ref } from 'react'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import type { LoadResult } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CommunityComment } from '@/contract/comments'
import { postedAt } from '@/copy/labels'
import { message } from '@/copy/message'
import { appRadius, appText } from '@/design/appStyles'
import { Icon } from '@/design/icons/Icon'
import { ErrorText } from '@/design/pieces/ErrorText'
import { ScrollIntoView } from '@/design/sheet/ScrollIntoView'
import { theme, web } from '@/design/theme'
import { useTitleLines } from '@/design/useLargeText'
import { useNow } from '@/design/useNow'
import { ThanksBadge } from '@/features/thanks/ThanksBadge'
import { screenReader } from '@/platform/screenReader'
import { commentAuthorImage, commentAuthorName } from '@/rules/comments/commentAuthor'
import { commentWords } from '@/rules/comments/commentWords'
import { CommentAvatar } from './CommentAvatar'
import type { CommentChannel } from './CommentChannel'
import { ActionsRow } from './parts/card/ActionsRow'
import { CommentText } from './parts/card/CommentText'
import { EditForm } from './parts/card/EditForm'
import { ReportDoneSheet } from './parts/card/ReportDoneSheet'
import { ReportSheet } from './parts/card/ReportSheet'
import { useRequiredCardHeight } from './parts/card/useRequiredCardHeight'
import { useCommentActions } from './parts/card/useCommentActions'
import { useScrollBackOnCollapse } from './parts/card/useScrollBackOnCollapse'
import { useCommentTranslation } from './useCommentTranslation'

export interface CommentCardProps {
  comment: CommunityComment
  /** The channel that owns the thread, if there is one. */
  creator?: CommentChannel
  /** A link to the page on which the comment was written, shown below the author's name. */
  source?: ReactNode
  /** Opens the comment's scene on another page. Replaces `onSeek`. */
  jump?: () => void
  /** Refetches the list that contains this comment. */
  refresh: () => Promise<unknown>
  refreshParent?: () => Promise<unknown>
  /** Reveals the spoiler in the comment `id` by loading the list again with its text. */
  reveal: (id: string) => void
  /**
   * Loading state and error of the request for this comment's hidden text. Null when there is no such
   * request.
   */
  revealing?: Pick<LoadResult<unknown>, 'loading' | 'error'> | null
  reply?: (comment: CommunityComment) => void
  onSeek?: (seconds: number) => void
  /** Called with the height that the card needs to show five lines of its text. */
  onRequiredHeight?: (height: number) => void
  /** True when no comment follows, so that the card has no line below it. */
  isLast?: boolean
  /** Called with the comment as shown, including the viewer's changes. Returns what follows its actions. */
  children?: (shown: CommunityComment) => ReactNode
}

export function CommentCard({
  comment: loadedComment,
  creator,
  source,
  jump,
  refresh,
  refreshParent,
  reveal,
  revealing,
  reply,
  onSeek,
  onRequiredHeight,
  isLast = false,
  children,
}: CommentCardProps) {
  const { locale } = useVorda()
  const say = useWords(commentWords)
  const now = useNow()
  const actions = useCommentActions({
    comment: loadedComment,
    refresh,
    refreshParent,
    onSeek,
    jump,
  })
  // Unlike `loadedComment`, `comment` already includes what the viewer has just changed.
  const { comment, form, isModerated, report } = actions
  const { foldedStatus } = report
  const translation = useCommentTranslation(foldedStatus || isModerated ? null : comment)
  const cardRef = useRef<View>(null)
  const authorRef = useRef<View>(null)
  useScrollBackOnCollapse(cardRef, form === 'edit')

  // While the edit form or an error is shown, the height is not reported, so that the video above the list
  // doesn't resize.
  const updateHeights = useRequiredCardHeight(form === 'edit' || actions.error ? undefined : onRequiredHeight)

  const name = commentAuthorName(comment, locale)
  const foldedRowRef = useRef<View>(null)
  const isReply = comment.parentId !== null
  const byCreator = creator !== undefined && comment.creatorId === creator.id

  const actionError = actions.error && (
    <ScrollIntoView>
      <ErrorText>{actions.error}</ErrorText>
    </ScrollIntoView>
  )

  const shownCard = foldedStatus ? (
    <FoldedComment rowRef={foldedRowRef} status={foldedStatus} isReply={isReply} onPress={report.unfold} />
  ) : (
    <View
      ref={cardRef}
      testID="comment"
      onLayout={({ nativeEvent }) => updateHeights({ card: nativeEvent.layout.height })}
      style={[styles.card, isReply ? styles.reply : styles.lineBelow, isLast && styles.noLineBelow]}
    >
      <CommentAvatar
        name={name}
        imageUrl={commentAuthorImage(comment)}
        size={isReply ? 'reply' : 'comment'}
      />
      <View style={styles.body}>
        <View ref={authorRef} style={styles.author}>
          <AuthorName name={name} byCreator={byCreator} />
          <Text style={styles.quiet}>
            {[postedAt(comment.createdAt, locale, now), comment.spoiler && say('spoiler')]
              .filter(Boolean)
              .map(part => `· ${part}`)
              .join(' ')}
          </Text>
        </View>
        {source}
        {comment.thanksCoins !== null && <ThanksBadge coins={comment.thanksCoins} />}
        <CommentText
          authorRef={authorRef}
          comment={comment}
          translation={translation}
          onReveal={() => reveal(loadedComment.id)}
          revealing={revealing?.loading ?? false}
          onScene={actions.openScene}
          busy={actions.busy}
          onHeight={text => updateHeights({ text })}
        />
        {!isModerated && (
          <ActionsRow actions={actions} creator={creator} onReply={reply && (() => reply(loadedComment))} />
        )}
        {form === 'edit' && <EditForm actions={actions} />}
        {actionError}
        {comment.spoilerHidden && revealing?.error && <ErrorText>{revealing.error}</ErrorText>}
        {children?.(comment)}
      </View>
    </View>
  )
  return (
    <>
      {shownCard}
      {foldedStatus && actionError}
      <ReportSheet
        open={form === 'report'}
        busy={actions.busy}
        error={report.error}
        onClose={actions.closeForm}
        onHidden={report.onSheetHidden}
        onSubmit={report.send}
      />
      <ReportDoneSheet
        open={form === 'reported'}
        authorName={name}
        canBlock={!comment.author.deleted}
        busy={actions.busy}
        onBlock={actions.blockAuthor}
        onClose={actions.closeForm}
        onHidden={() => screenReader.focus(foldedRowRef.current)}
      />
    </>
  )
}

const STATUS_WORDS = {
  OPEN: 'reportOpen',
  DISMISSED: 'reportDismissed',
  RESOLVED: 'reportResolved',
} as const

interface FoldedCommentProps {
  rowRef: Ref<View>
  status: keyof typeof STATUS_WORDS
  isReply: boolean
  onPress: () => void
}

/** A row in place of a comment that the viewer has reported. Pressing it shows the comment. */
function FoldedComment({ rowRef, status, isReply, onPress }: FoldedCommentProps) {
  const say = useWords(commentWords)
  const titleLines = useTitleLines(1)
  return (
    <Pressable
      ref={rowRef}
      accessibilityRole="button"
      accessibilityLabel={say('showReported')}
      onPress={onPress}
      style={[styles.folded, isReply && styles.reply]}
    >
      <View style={styles.body}>
        <Text numberOfLines={titleLines} style={styles.foldedTitle}>
          {say('reported')}
        </Text>
        <Text style={styles.quiet}>{say(STATUS_WORDS[status])}</Text>
      </View>
      <Text style={styles.show}>{say('show')}</Text>
    </Pressable>
  )
}

/** The name of a comment's author, with an icon if it is the channel that owns the thread. */
function AuthorName({ name, byCreator }: { name: string; byCreator: boolean }) {
  const { locale } = useVorda()
  const nameText = (
    <Text numberOfLines={1} style={styles.name}>
      {name}
    </Text>
  )
  if (!byCreator) return nameText
  return (
    <View
      accessible
      accessibilityLabel={message(locale, 'community.commentCreatorLabel', { name })}
      style={styles.creator}
    >
      <Icon name="palette" size={14} color={web.text1} />
      {nameText}
    </View>
  )
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: theme.space[12], paddingVertical: theme.space[16] },
  lineBelow: { borderBottomWidth: StyleSheet.hairlineWidth, borderBottomColor: web.line },
  reply: { gap: theme.space[8], paddingVertical: theme.space[10] },
  noLineBelow: { borderBottomWidth: 0, paddingBottom: 0 },
  body: { flex: 1, gap: theme.space[6] },
  author: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: theme.space[6] },
  creator: {
    flexDirection: 'row',
    alignItems: 'center',
    flexShrink: 1,
    gap: theme.space[4],
    paddingVertical: 2,
    paddingHorizontal: theme.space[8],
    borderRadius: appRadius.pill,
    backgroundColor: web.surface3,
  },
  name: { ...appText.labelMedium, flexShrink: 1, color: web.text1 },
  quiet: { ...appText.caption, color: web.text3 },
  folded: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: theme.space[12],
    marginVertical: theme.space[8],
    padding: theme.space[12],
    borderRadius: appRadius.card,
    backgroundColor: web.surface2,
  },
  foldedTitle: { ...appText.labelMedium, color: web.text2 },
  show: { ...appText.labelMedium, color: web.text1 },
})

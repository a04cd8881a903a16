import { use, useState } from 'react'
import { updateCachedData } from '@/client/load/updateCachedData'
import { READS } from '@/client/load/readPatterns'
import { useAsk } from '@/client/useAsk'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CommunityComment } from '@/contract/comments'
import type { EditCommentInput } from '@/contract/communityInputs'
import { errorCodeOf } from '@/copy/errorKind'
import { useAction } from '@/design/pieces/useAction'
import { useUndoableChange } from '@/design/toast/useUndoableChange'
import { commentAuthorName } from '@/rules/comments/commentAuthor'
import { commentWords } from '@/rules/comments/commentWords'
import { isReadableComment } from '@/rules/comments/isReadableComment'
import { nextLikeCount } from '@/rules/nextLikeCount'
import { withReaction } from '@/rules/withReaction'
import { setUserBlocked } from '../../setUserBlocked'
import { latestCommentChange } from '../composer/useCommentForm'
import { ReturnToCommentFieldContext } from '../CommentThreadProvider'
import { commentRequests } from './commentRequests'
import { useCommentReport } from './useCommentReport'
import { useCommentWithChanges } from './useCommentWithChanges'

interface CommentActionsOptions {
  comment: CommunityComment
  refresh: () => Promise<unknown>
  refreshParent?: () => Promise<unknown>
  onSeek?: (seconds: number) => void
  /** Opens the comment's scene on another page. Replaces `onSeek`. */
  jump?: () => void
}

const isChangedMeanwhile = (failure: unknown) => errorCodeOf(failure) === 'COMMENT_CHANGED'

/**
 * The actions on a comment and their state. Likes, hearts and deletions show at once and are reverted when
 * they fail.
 */
export function useCommentActions({
  comment: loadedComment,
  refresh,
  refreshParent,
  onSeek,
  jump,
}: CommentActionsOptions) {
  const { locale } = useVorda()
  const say = useWords(commentWords)
  const ask = useAsk()
  const request = commentRequests(ask, loadedComment.id)
  const action = useAction()
  const changeUndoably = useUndoableChange()
  const announceAndReturnFocus = use(ReturnToCommentFieldContext)
  const { comment, show, isOutdated, isModerated, markModerated } = useCommentWithChanges(loadedComment)
  const [form, setForm] = useState<'edit' | 'report' | 'reported' | null>(null)
  const report = useCommentReport({
    comment,
    async send(input) {
      await request.report(input)
      updateCachedData(READS.comments, data =>
        withReaction(data, loadedComment.id, { myReport: { status: 'OPEN' } }),
      )
    },
    onAccepted: () => setForm(null),
    openConfirmation: () => setForm('reported'),
  })

  /**
   * Shows the changes at once, then calls `send`. If the request fails, `comment` is shown again. `action`
   * runs one change at a time, so this reverts no other change.
   */
  const change = (changes: Partial<CommunityComment>, send: () => Promise<unknown>) =>
    changeUndoably({ show: changed => show(changed ? { ...comment, ...changes } : comment), send })

  /** Updates the copies that lists keep of comments which the viewer has just posted. */
  const updatePostedCopies = (changes: Partial<CommunityComment>) =>
    latestCommentChange.set({ ...changes, id: loadedComment.id })

  async function block() {
    await setUserBlocked(ask, loadedComment.author.id, true)
    setForm(null)
    await refresh()
    announceAndReturnFocus(say('userBlocked', { name: commentAuthorName(loadedComment, locale) }))
  }

  const error = isChangedMeanwhile(action.failure) ? say('changedMeanwhile') : (action.error ?? report.error)
  // A sheet covers the card, so the error of a failed block appears after the sheet has closed. The report
  // sheet shows the error of the report itself.
  const isCovered = form === 'report' || form === 'reported'

  return {
    comment,
    isModerated,
    busy: action.busy || report.busy,
    error: isCovered ? null : error,
    form: form === 'edit' && !isReadableComment(comment) ? null : form,
    closeForm: () => setForm(null),
    report,
    openReport() {
      report.clearFailure()
      setForm('report')
    },

    like: () =>
      void action.run(async () => {
        const liked = !comment.liked
        await change({ liked, likeCount: nextLikeCount(comment, liked) }, async () => {
          const reaction = await request.like(liked)
          // Updates the cached lists, so that they need no refetch.
          updateCachedData(READS.comments, data => withReaction(data, loadedComment.id, reaction))
          updatePostedCopies(reaction)
        })
        // Closes the edit form, as a deletion or a block does. `EditForm` keeps the unsaved text.
        setForm(null)
      }),
    heart: () =>
      void action.run(async () => {
        const creatorHeart = !comment.creatorHeart
        try {
          await change({ creatorHeart }, async () => {
            show({ ...comment, creatorHeart: await request.heart(creatorHeart) })
          })
        } catch (failure) {
          // If the list has loaded the comment again, the card shows that version instead of an error.
          if (!isOutdated()) throw failure
        }
      }),
    edit: () => setForm('edit'),
    /**
     * Saves an edit. If the comment was changed elsewhere in the meantime, nothing is saved, and `follow`
     * receives the newer version. Saving again then overwrites that version.
     */
    save: (edit: EditCommentInput, onSaved: () => void, follow: (newest: CommunityComment) => void) =>
      void action.run(async () => {
        try {
          const savedComment = await request.edit(edit)
          show(savedComment)
          updatePostedCopies(savedComment)
        } catch (failure) {
          if (isChangedMeanwhile(failure)) {
            const newest = await request.read()
            show(newest)
            follow(newest)
          }
          throw failure
        }
        onSaved()
        setForm(null)
        announceAndReturnFocus(say('saved'))
      }),
    remove: () =>
      void action.run(async () => {
        await change({ body: null, state: 'DELETED', replyCount: 0 }, request.remove)
        updatePostedCopies({ state: 'DELETED' })
        setForm(null)
        announceAndReturnFocus(say('deleted'))
      }),
    blockAuthor: () => void action.run(block),
    /** Called when the channel's owner has deleted the comment. */
    afterModeration() {
      markModerated()
      updatePostedCopies({ state: 'DELETED' })
      setForm(null)
      announceAndReturnFocus(say('deleted'))
      void refresh()
      void refreshParent?.()
    },

    /** Opens the scene on its own page or in this page's player. Null when neither is possible. */
    openScene:
      jump ??
      (onSeek && (() => void action.run(request.scene, ({ offsetSeconds }) => onSeek(offsetSeconds)))) ??
      null,
  }
}

export type CommentActions = ReturnType<typeof useCommentActions>

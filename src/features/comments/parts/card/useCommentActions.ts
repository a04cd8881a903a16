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
  comment: given,
  refresh,
  refreshParent,
  onSeek,
  jump,
}: CommentActionsOptions) {
  const { locale } = useVorda()
  const words = useWords(commentWords)
  const ask = useAsk()
  const request = commentRequests(ask, given.id)
  const action = useAction()
  const undoable = useUndoableChange()
  const returnFocus = use(ReturnToCommentFieldContext)
  const { comment, show, isOutdated, moderated, moderate } = useCommentWithChanges(given)
  const [form, setForm] = useState<'edit' | 'report' | 'reported' | null>(null)
  const report = useCommentReport({
    comment,
    async send(sent) {
      await request.report(sent)
      updateCachedData(READS.comments, data => withReaction(data, given.id, { myReport: { status: 'OPEN' } }))
    },
    onTaken: () => setForm(null),
    onThanks: () => setForm('reported'),
  })

  /**
   * Shows the changes in `wished` at once, then calls `send`. If the request fails, the changes are reverted.
   */
  const change = (wished: Partial<CommunityComment>, send: () => Promise<unknown>) =>
    undoable({ show: changed => show(changed ? { ...comment, ...wished } : comment), send })

  /** Updates the comment in the other lists that show it. */
  const tell = (news: Partial<CommunityComment>) => latestCommentChange.set({ ...news, id: given.id })

  async function block() {
    await setUserBlocked(ask, given.author.id, true)
    setForm(null)
    await refresh()
    returnFocus(words('userBlocked', { name: commentAuthorName(given, locale) }))
  }

  function errorOf({ error, failure }: typeof action) {
    if (form === 'report' || form === 'reported') return null
    return isChangedMeanwhile(failure) ? words('changedMeanwhile') : (error ?? report.error)
  }

  return {
    comment,
    moderated,
    busy: action.busy || report.busy,
    error: errorOf(action),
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
          /** Updates the cached lists, so that they need no refetch. */
          updateCachedData(READS.comments, data => withReaction(data, given.id, reaction))
          tell(reaction)
        })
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
          const saved = await request.edit(edit)
          show(saved)
          tell(saved)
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
        returnFocus(words('saved'))
      }),
    remove: () =>
      void action.run(async () => {
        await change({ body: null, state: 'DELETED', replyCount: 0 }, request.remove)
        tell({ state: 'DELETED' })
        setForm(null)
        returnFocus(words('deleted'))
      }),
    blockAuthor: () => void action.run(block),
    /** Called when the channel's owner has deleted the comment. */
    afterModeration() {
      moderate()
      tell({ state: 'DELETED' })
      setForm(null)
      returnFocus(words('deleted'))
      void refresh()
      void refreshParent?.()
    },

    /** Null when the scene can't be opened. */
    openScene:
      jump ??
      (onSeek && (() => void action.run(request.scene, ({ offsetSeconds }) => onSeek(offsetSeconds)))) ??
      null,
  }
}

export type CommentActions = ReturnType<typeof useCommentActions>

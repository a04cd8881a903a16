import { use, useState } from 'react'
import { patchReads } from '@/client/load/patchReads'
import { READS } from '@/client/load/readPatterns'
import { useAsk } from '@/client/useAsk'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CommunityComment } from '@/contract/comments'
import type { EditCommentInput } from '@/contract/communityInputs'
import { errorCodeOf } from '@/copy/errorKind'
import { useAction } from '@/design/pieces/useAction'
import { useUndoable } from '@/design/toast/useUndoable'
import { commentAuthorName } from '@/rules/comments/commentAuthor'
import { commentWords } from '@/rules/comments/commentWords'
import { isReadable } from '@/rules/comments/isReadable'
import { likedCount } from '@/rules/likedCount'
import { withReaction } from '@/rules/withReaction'
import { setUserBlocked } from '../../setUserBlocked'
import { changedComment } from '../composer/useCommentForm'
import { ReturnFocusContext } from '../InThread'
import { commentRequests } from './commentRequests'
import { useCommentReport } from './useCommentReport'
import { useShownComment } from './useShownComment'

interface CommentActionsOptions {
  comment: CommunityComment
  refresh: () => Promise<unknown>
  refreshParent?: () => Promise<unknown>
  onSeek?: (seconds: number) => void
  /** Opens the scene somewhere else. */
  jump?: () => void
}

const isChangedMeanwhile = (failure: unknown) => errorCodeOf(failure) === 'COMMENT_CHANGED'

/** What the viewer does with one comment. Each change shows at once, and goes back when the service refuses it. */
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
  const undoable = useUndoable()
  const returnFocus = use(ReturnFocusContext)
  const { comment, show, isOutdated, moderated, moderate } = useShownComment(given)
  const [form, setForm] = useState<'edit' | 'report' | 'reported' | null>(null)
  const report = useCommentReport({
    comment,
    async send(sent) {
      await request.report(sent)
      patchReads(READS.comments, data => withReaction(data, given.id, { myReport: { status: 'OPEN' } }))
    },
    onTaken: () => setForm(null),
    onThanks: () => setForm('reported'),
  })

  /** Shows what is wished until the service has answered. */
  const change = (wished: Partial<CommunityComment>, send: () => Promise<unknown>) =>
    undoable({ show: changed => show(changed ? { ...comment, ...wished } : comment), send })

  /** For whatever other list shows the comment. */
  const tell = (news: Partial<CommunityComment>) => changedComment.set({ ...news, id: given.id })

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
    form: form === 'edit' && !isReadable(comment) ? null : form,
    closeForm: () => setForm(null),
    report,
    openReport() {
      report.forgetFailure()
      setForm('report')
    },

    like: () =>
      void action.run(async () => {
        const liked = !comment.liked
        await change({ liked, likeCount: likedCount(comment, liked) }, async () => {
          const reaction = await request.like(liked)
          /** The lists that hold the comment are not read again for it. */
          patchReads(READS.comments, data => withReaction(data, given.id, reaction))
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
    /** `follow` gets what an edit was refused for: the viewer sees then what their next one replaces. */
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
    /** The channel has deleted the comment for everybody. */
    afterModeration() {
      moderate()
      tell({ state: 'DELETED' })
      setForm(null)
      returnFocus(words('deleted'))
      void refresh()
      void refreshParent?.()
    },

    /** Null where the scene can't be opened from here. */
    openScene:
      jump ??
      (onSeek && (() => void action.run(request.scene, ({ offsetSeconds }) => onSeek(offsetSeconds)))) ??
      null,
  }
}

export type CommentActions = ReturnType<typeof useCommentActions>

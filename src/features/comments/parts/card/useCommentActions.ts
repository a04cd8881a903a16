import { use, useEffect, useRef, useState } from 'react'
import { ask } from '@/client/ask'
import { patchReads } from '@/client/load/patchReads'
import { READS } from '@/client/load/readPatterns'
import { useVorda } from '@/client/useVorda'
import { useWords } from '@/client/useWords'
import type { CommunityComment } from '@/contract/comments'
import { useAction } from '@/design/pieces/useAction'
import { screenReader } from '@/platform/screenReader'
import { commentAuthorName } from '@/rules/comments/commentAuthor'
import { commentWords } from '@/rules/comments/commentWords'
import { isReadable } from '@/rules/comments/isReadable'
import type { ReportReason } from '@/rules/comments/reportReasons'
import { likedCount } from '@/rules/likedCount'
import { withReaction } from '@/rules/withReaction'
import { changeComment, isGone } from '../../changeComment'
import { setUserBlocked } from '../../setUserBlocked'
import { WayToField } from '../useWayToField'

interface CommentActionsOptions {
  comment: CommunityComment
  channelId: string | undefined
  refresh: () => Promise<unknown>
  refreshParent?: () => Promise<unknown>
  onDeleted?: (id: string) => void
  onSeek?: (seconds: number) => void
  /** Opens the scene somewhere else. */
  jump?: () => void
}

const gone = (comment: CommunityComment): CommunityComment => ({
  ...comment,
  body: null,
  state: 'DELETED',
  anchor: null,
  spoilerHidden: false,
})

/** What the viewer does with one comment. Each change shows at once, and goes back when the service refuses it. */
export function useCommentActions({
  comment: given,
  channelId,
  refresh,
  refreshParent,
  onDeleted,
  onSeek,
  jump,
}: CommentActionsOptions) {
  const { viewer, locale } = useVorda()
  const words = useWords(commentWords)
  const viewerId = viewer?.id ?? null
  const action = useAction()
  /** What is said in the sheet is about the report alone. */
  const reporting = useAction()

  /** Holds until the list brings another record, or another person looks at it. */
  const [local, setLocal] = useState<{ of: string; given: CommunityComment; shown: CommunityComment } | null>(
    null,
  )
  /** A comment that its channel deleted from here stays away, whatever is read of it. */
  const [moderated, setModerated] = useState<string | null>(null)
  const identity = `${given.id}:${viewerId}:${channelId}`
  const current = local?.given === given && local.of === identity ? local.shown : given
  const isModerated = moderated === identity
  const comment = isModerated ? gone(current) : current
  const show = (shown: CommunityComment) => setLocal({ of: identity, given, shown })
  const latest = useRef(given)
  useEffect(() => void (latest.current = given), [given])

  const [form, setForm] = useState<'edit' | 'report' | 'reported' | null>(null)
  /** How often the viewer asked for the form to edit the comment. */
  const [edits, setEdits] = useState(0)
  const [report, setReport] = useState<'OPEN' | null>(null)
  const [unfolded, setUnfolded] = useState(false)
  /** The thanks for a report come once its sheet has gone. */
  const [thanksDue, setThanksDue] = useState(false)

  const path = `/api/beta/comments/${encodeURIComponent(given.id)}` as const
  const expectedViewer = viewerId
  const { comeBack } = use(WayToField)
  /** Says what a press has brought, whose button goes with it. */
  function tell(done: string) {
    comeBack()
    screenReader.say(done)
  }
  async function block() {
    await setUserBlocked(given.author.id, true, expectedViewer)
    setForm(null)
    await refresh()
    tell(words('userBlocked', { name: commentAuthorName(given, locale) }))
  }
  const write = <Answer>(send: () => Promise<Answer>, done: (held: CommunityComment | null) => boolean) =>
    changeComment({ id: given.id, expectedViewer, send, done })

  /** `wished` is shown until the service has answered. */
  const change = (wished: CommunityComment | null, send: () => Promise<CommunityComment | null>) =>
    action.run(async () => {
      if (wished) show(wished)
      try {
        const answered = await send()
        if (answered) show(answered)
        setForm(null)
      } catch (failure) {
        show(comment)
        throw failure
      }
    })

  return {
    comment,
    moderated: isModerated,
    busy: action.busy || reporting.busy,
    error: form === 'report' || form === 'reported' ? null : (action.error ?? reporting.error),
    reportError: reporting.error,
    form: form === 'edit' && !isReadable(comment) ? null : form,
    closeForm: () => setForm(null),
    /** How far a report of this comment has come, or null. */
    reported: report ?? comment.myReport?.status ?? null,
    folded: (report !== null || Boolean(comment.myReport)) && comment.state === 'PUBLIC' && !unfolded,
    unfold: () => setUnfolded(true),

    like() {
      const liked = !comment.liked
      const likeCount = likedCount(comment, liked)
      void change({ ...comment, liked, likeCount }, async () => {
        const answer = await write(
          () => ask<'setCommentLiked'>(`${path}/like`, { method: 'PUT', body: { liked }, expectedViewer }),
          held => held?.liked === liked,
        )
        /** The lists that hold the comment are not read again for it. */
        const reaction = answer === 'done' ? { liked, likeCount } : answer
        patchReads(READS.comments, data => withReaction(data, given.id, reaction))
        return null
      })
    },
    heart() {
      const creatorHeart = !comment.creatorHeart
      void action.run(async () => {
        show({ ...comment, creatorHeart })
        try {
          const body = { hearted: creatorHeart }
          const answer = await write(
            () => ask<'setCreatorHeart'>(`${path}/creator-heart`, { method: 'PUT', body, expectedViewer }),
            held => held?.creatorHeart === creatorHeart,
          ).then(made => (made === 'done' ? { creatorHeart } : made))
          show({ ...comment, ...answer })
        } catch (failure) {
          /** The list has brought a newer record meanwhile, which says how it stands. */
          if (latest.current !== given) return
          show(comment)
          throw failure
        }
      })
    },
    edits,
    edit() {
      setForm('edit')
      setEdits(edits + 1)
    },
    /** The version is the one that the text was taken from, so that no newer edit is undone. */
    save({ body, spoiler, version }: Pick<CommunityComment, 'spoiler' | 'version'> & { body: string }) {
      const edit = { body, spoiler, expectedVersion: version }
      const wished = { ...comment, body: body.trim(), spoiler, version: version + 1 }
      void change(null, async () => {
        const answered = await write(
          () => ask<'editComment'>(path, { method: 'PATCH', body: edit, expectedViewer }),
          held => held?.body === wished.body && held.spoiler === spoiler,
        )
        tell(words('saved'))
        return answered === 'done' ? wished : answered
      })
    },
    remove() {
      void change({ ...comment, body: null, state: 'DELETED', replyCount: 0 }, async () => {
        await write(() => ask<'deleteComment'>(path, { method: 'DELETE', expectedViewer }), isGone)
        onDeleted?.(given.id)
        tell(words('deleted'))
        return null
      })
    },
    blockAuthor() {
      void change(null, async () => {
        await block()
        return null
      })
    },
    /** The channel has deleted the comment for everybody. */
    afterModeration() {
      setModerated(identity)
      setForm(null)
      onDeleted?.(given.id)
      void refresh()
      void refreshParent?.()
    },

    openReport() {
      reporting.forgetFailure()
      setForm('report')
    },
    sendReport(reason: ReportReason, details: string) {
      void reporting.run(async () => {
        const before = report
        setReport('OPEN')
        setUnfolded(false)
        try {
          const body = { reason, details }
          await write(
            () => ask<'reportComment'>(`${path}/reports`, { method: 'POST', body, expectedViewer }),
            held => Boolean(held?.myReport),
          )
          setThanksDue(true)
          setForm(null)
        } catch (failure) {
          setReport(before)
          throw failure
        }
      })
    },
    afterReportHid() {
      if (!thanksDue) return
      setThanksDue(false)
      setForm('reported')
    },
    blockReported() {
      void action.run(block)
    },

    /** Null where the scene can't be opened from here. */
    openScene:
      jump ??
      (onSeek &&
        (() =>
          void action.run(async () => {
            const address = `${path}/anchor?revealIds=${encodeURIComponent(given.id)}` as const
            onSeek((await ask<'commentAnchor'>(address, { expectedViewer })).offsetSeconds)
          }))) ??
      null,
  }
}

export type CommentActions = ReturnType<typeof useCommentActions>

import { use, useEffect, useRef, useState } from 'react'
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
import { setUserBlocked } from '../../setUserBlocked'
import { WayToField } from '../useWayToField'
import { commentRequests } from './commentRequests'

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

  const request = commentRequests(given.id, viewerId)
  const { comeBack } = use(WayToField)
  /** Says what a press has brought, whose button goes with it. */
  function tell(done: string) {
    comeBack()
    screenReader.say(done)
  }
  async function block() {
    await setUserBlocked(given.author.id, true, viewerId)
    setForm(null)
    await refresh()
    tell(words('userBlocked', { name: commentAuthorName(given, locale) }))
  }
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
        const reaction = await request.like(liked)
        /** The lists that hold the comment are not read again for it. */
        patchReads(READS.comments, data => withReaction(data, given.id, reaction))
        return null
      })
    },
    heart() {
      const creatorHeart = !comment.creatorHeart
      void action.run(async () => {
        show({ ...comment, creatorHeart })
        try {
          show({ ...comment, creatorHeart: await request.heart(creatorHeart) })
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
      void change(null, async () => {
        const answered = await request.edit({ body, spoiler, expectedVersion: version })
        tell(words('saved'))
        return answered
      })
    },
    remove() {
      void change({ ...comment, body: null, state: 'DELETED', replyCount: 0 }, async () => {
        await request.remove()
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
          await request.report({ reason, details })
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
            onSeek((await request.scene()).offsetSeconds)
          }))) ??
      null,
  }
}

export type CommentActions = ReturnType<typeof useCommentActions>

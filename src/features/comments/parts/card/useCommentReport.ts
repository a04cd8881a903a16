import { useState } from 'react'
import type { ReportInput } from '@/contract/communityInputs'
import type { CommunityComment } from '@/contract/comments'
import { useAction } from '@/design/pieces/useAction'
import type { ReportReason } from '@/rules/comments/reportReasons'

interface CommentReport {
  comment: CommunityComment
  send: (report: ReportInput) => Promise<unknown>
  /** Called when the service has accepted the report. */
  onTaken: () => void
  /** Opens the confirmation of a sent report. Called when the report sheet has closed. */
  onThanks: () => void
}

/** The viewer's report of a comment. A reported comment is collapsed. */
export function useCommentReport({ comment, send, onTaken, onThanks }: CommentReport) {
  /** The report has its own `useAction`, so that the sheet shows no errors of the comment's other actions. */
  const { busy, error, run, clearFailure } = useAction()
  const [sent, setSent] = useState<'OPEN' | null>(null)
  const [unfolded, setUnfolded] = useState(false)
  const [thanksDue, setThanksDue] = useState(false)
  const status = sent ?? comment.myReport?.status ?? null
  return {
    busy,
    error,
    clearFailure,
    /** Status of the viewer's report, or null if the viewer hasn't reported the comment. */
    status,
    folded: status !== null && comment.state === 'PUBLIC' && !unfolded,
    unfold: () => setUnfolded(true),
    send: (reason: ReportReason, details: string) =>
      void run(async () => {
        setSent('OPEN')
        setUnfolded(false)
        try {
          await send({ reason, details })
        } catch (failure) {
          setSent(sent)
          throw failure
        }
        setThanksDue(true)
        onTaken()
      }),
    afterSheetHid() {
      if (!thanksDue) return
      setThanksDue(false)
      onThanks()
    },
  }
}

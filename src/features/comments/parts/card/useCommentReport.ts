import { useState } from 'react'
import type { ReportInput } from '@/contract/communityInputs'
import type { CommunityComment } from '@/contract/comments'
import { useAction } from '@/design/pieces/useAction'
import type { ReportReason } from '@/rules/comments/reportReasons'

interface CommentReport {
  comment: CommunityComment
  send: (report: ReportInput) => Promise<unknown>
  /** Told when the report has been taken. */
  onTaken: () => void
  /** Told once its sheet has gone after that. */
  onThanks: () => void
}

/** The report of one comment, which folds away what was reported. */
export function useCommentReport({ comment, send, onTaken, onThanks }: CommentReport) {
  /** What is said in the sheet is about the report alone. */
  const { busy, error, run, forgetFailure } = useAction()
  const [sent, setSent] = useState<'OPEN' | null>(null)
  const [unfolded, setUnfolded] = useState(false)
  const [thanksDue, setThanksDue] = useState(false)
  const status = sent ?? comment.myReport?.status ?? null
  return {
    busy,
    error,
    forgetFailure,
    /** How far it has come, or null. */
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

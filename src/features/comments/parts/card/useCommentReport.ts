import { useState } from 'react'
import type { ReportInput } from '@/contract/communityInputs'
import type { CommunityComment } from '@/contract/comments'
import { useAction } from '@/design/pieces/useAction'
import type { ReportReason } from '@/rules/comments/reportReasons'

interface CommentReport {
  comment: CommunityComment
  send: (report: ReportInput) => Promise<unknown>
  /** Called when the service has accepted the report. */
  onAccepted: () => void
  /** Opens the confirmation of a sent report. Called when the report sheet has closed. */
  openConfirmation: () => void
}

/** The viewer's report of a comment. A reported comment is collapsed. */
export function useCommentReport({ comment, send, onAccepted, openConfirmation }: CommentReport) {
  // The report has its own `useAction`, so that the sheet shows no errors of the comment's other actions.
  const { busy, error, run, clearFailure } = useAction()
  const [sentStatus, setSentStatus] = useState<'OPEN' | null>(null)
  const [isUnfolded, setIsUnfolded] = useState(false)
  const [confirmationDue, setConfirmationDue] = useState(false)
  const status = sentStatus ?? comment.myReport?.status ?? null
  return {
    busy,
    error,
    clearFailure,
    /** Status of the viewer's report while the comment is collapsed. Null while the comment is shown. */
    foldedStatus: comment.state === 'PUBLIC' && !isUnfolded ? status : null,
    unfold: () => setIsUnfolded(true),
    send: (reason: ReportReason, details: string) =>
      void run(async () => {
        setSentStatus('OPEN')
        setIsUnfolded(false)
        try {
          await send({ reason, details })
        } catch (failure) {
          setSentStatus(sentStatus)
          setIsUnfolded(isUnfolded)
          throw failure
        }
        setConfirmationDue(true)
        onAccepted()
      }),
    /** Call when the report sheet has closed. After a report, the confirmation opens in its place. */
    onSheetHidden() {
      if (!confirmationDue) return
      setConfirmationDue(false)
      openConfirmation()
    },
  }
}

import { ask } from '@/client/ask'
import type { Submission } from '@/contract/subtitles'
import { submissionEditable, type SubmissionForm } from '@/rules/creator/submissionForm'

interface SentSubmission {
  mode: 'save' | 'submit'
  /** The submission that is open; null for a new one. */
  open: Submission | null
  form: SubmissionForm
  expectedViewer: string
  /** What was there before an earlier making that ended without an answer. */
  before: readonly Submission[] | null
}

/** Saves a submission, or hands it in. What was done without an answer is found, not done again. */
export async function sendSubmission(sent: SentSubmission): Promise<Submission> {
  const { mode, form, expectedViewer, before } = sent
  const list = () => ask<'submissions'>('/api/submissions', { expectedViewer })
  const isMade = ({ id, title }: Submission) =>
    !before?.some(one => one.id === id) && title.trim() === form.title.trim()
  const open = sent.open ?? (before && (await list()).find(isMade))
  if (!open) return ask<'createSubmission'>('/api/submissions', { body: form, expectedViewer })
  const path = `/api/submissions/${encodeURIComponent(open.id)}` as const
  if (mode === 'save') return ask<'updateSubmission'>(path, { method: 'PATCH', body: form, expectedViewer })
  return ask<'submitSubmission'>(`${path}/submit`, { body: {}, expectedViewer }).catch(
    async (failure: unknown) => {
      const unread: Submission[] = []
      const now = (await list().catch(() => unread)).find(({ id }) => id === open.id)
      if (!now || submissionEditable(now)) throw failure
      return now
    },
  )
}

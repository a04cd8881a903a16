import { ask } from '@/client/ask'
import { isUnanswered } from '@/client/http/ClientError'
import type { Submission } from '@/contract/submissions'
import { submissionEditable, type SubmissionForm } from '@/rules/creator/submissionForm'

/** The attempts to make one submission that ended without an answer. */
export interface LostMaking {
  /** What was there before the first of them. */
  before: readonly Submission[]
  /** The titles that they sent. */
  titles: string[]
}

interface SentSubmission {
  mode: 'save' | 'submit'
  /** The submission that is open; null for a new one. */
  open: Submission | null
  form: SubmissionForm
  expectedViewer: string
  /** The submissions as the page knows them. */
  known: readonly Submission[] | null
  /** Those of the new submission; one that is lost now is added. */
  lost: LostMaking
}

/** Makes a submission, unless an attempt that seemed lost has made it already, which is then given. */
async function makeOnce({ form, expectedViewer, known, lost }: SentSubmission) {
  const list = () => ask<'submissions'>('/api/submissions', { expectedViewer })
  const isMade = ({ id, title }: Submission) =>
    lost.titles.includes(title.trim()) && !lost.before.some(one => one.id === id)
  const title = form.title.trim()
  if (lost.titles.length === 0) lost.before = known ?? (await list())
  else {
    const made = (await list()).find(isMade)
    /** The answer to its new title may get lost as well. */
    if (made) lost.titles.push(title)
    if (made) return { made, isNew: false }
  }
  const making = ask<'createSubmission'>('/api/submissions', { body: form, expectedViewer })
  const made = await making.catch((failure: unknown) => {
    if (isUnanswered(failure)) lost.titles.push(title)
    throw failure
  })
  return { made, isNew: true }
}

/** Saves a submission, or hands it in. What was done without an answer is found, not done again. */
export async function sendSubmission(sent: SentSubmission): Promise<Submission> {
  const { mode, form, expectedViewer } = sent
  const { made, isNew } = sent.open ? { made: sent.open, isNew: false } : await makeOnce(sent)
  if (isNew) return made
  const path = `/api/submissions/${encodeURIComponent(made.id)}` as const
  if (mode === 'save') return ask<'updateSubmission'>(path, { method: 'PATCH', body: form, expectedViewer })
  return ask<'submitSubmission'>(`${path}/submit`, { body: {}, expectedViewer }).catch(
    async (failure: unknown) => {
      const unread: Submission[] = []
      const list = ask<'submissions'>('/api/submissions', { expectedViewer })
      const now = (await list.catch(() => unread)).find(({ id }) => id === made.id)
      if (!now || submissionEditable(now)) throw failure
      return now
    },
  )
}

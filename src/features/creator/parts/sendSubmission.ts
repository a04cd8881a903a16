import { ask } from '@/client/ask'
import type { Maker } from '@/client/createMaker'
import { submissionInput } from '@/contract/consumerInputs'
import { holdsInput } from '@/contract/holdsInput'
import type { Submission } from '@/contract/submissions'
import { submissionEditable, submissionForm, type SubmissionForm } from '@/rules/creator/submissionForm'

interface SentSubmission {
  /** The submission that is open; null for a new one. */
  open: Submission | null
  form: SubmissionForm
  expectedViewer: string
  make: Maker<SubmissionForm, Submission>
}

const pathOf = ({ id }: Submission) => `/api/submissions/${encodeURIComponent(id)}` as const

const list = (expectedViewer: string) => ask<'submissions'>('/api/submissions', { expectedViewer })

/** A submission as the service holds it now. */
const readAgain = async ({ id }: Submission, expectedViewer: string) =>
  (await list(expectedViewer)).find(one => one.id === id)

export function saveSubmission({ open, form: body, expectedViewer, make }: SentSubmission) {
  const update = (submission: Submission) =>
    ask<'updateSubmission'>(pathOf(submission), {
      method: 'PATCH',
      body,
      expectedViewer,
      ifLost: 'sendAgain',
    })
  if (open) return update(open)
  return make({
    sent: body,
    send: () => ask<'createSubmission'>('/api/submissions', { body, expectedViewer, ifLost: 'fail' }),
    list: () => list(expectedViewer),
    isFrom: (made, sent) => holdsInput(submissionInput, submissionForm(made), sent),
    revise: update,
  })
}

/** Hands a saved submission in. */
export const submitForReview = (submission: Submission, expectedViewer: string) =>
  ask<'submitSubmission'>(`${pathOf(submission)}/submit`, {
    body: {},
    expectedViewer,
    async ifLost() {
      const now = await readAgain(submission, expectedViewer)
      return now && !submissionEditable(now) ? now : null
    },
  })

import type { Ask } from '@/client/createAsk'
import type { IdempotentSend } from '@/client/createIdempotentSend'
import { submissionInput } from '@/contract/consumerInputs'
import { matchesInput } from '@/contract/matchesInput'
import type { Submission } from '@/contract/submissions'
import {
  isSubmissionEditable,
  initialSubmissionForm,
  type SubmissionForm,
} from '@/rules/creator/initialSubmissionForm'

interface SaveSubmissionOptions {
  ask: Ask
  /** The submission to update, or null to create one. */
  open: Submission | null
  form: SubmissionForm
  make: IdempotentSend<SubmissionForm, Submission>
}

const pathOf = ({ id }: Submission) => `/api/submissions/${encodeURIComponent(id)}` as const

export function saveSubmission({ ask, open, form: body, make }: SaveSubmissionOptions) {
  const update = (submission: Submission) =>
    ask<'updateSubmission'>(pathOf(submission), { method: 'PATCH', body, ifLost: 'sendAgain' })
  if (open) return update(open)
  return make({
    sent: body,
    send: () => ask<'createSubmission'>('/api/submissions', { body, ifLost: 'fail' }),
    list: () => ask<'submissions'>('/api/submissions'),
    matches: (made, sent) => matchesInput(submissionInput, initialSubmissionForm(made), sent),
    revise: update,
  })
}

export const submitForReview = (ask: Ask, submission: Submission) =>
  ask<'submitSubmission'>(`${pathOf(submission)}/submit`, {
    body: {},
    async ifLost() {
      const now = (await ask<'submissions'>('/api/submissions')).find(({ id }) => id === submission.id)
      return now && !isSubmissionEditable(now) ? now : null
    },
  })

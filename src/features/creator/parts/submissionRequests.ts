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
  existing: Submission | null
  form: SubmissionForm
  sendOnce: IdempotentSend<SubmissionForm, Submission>
}

const pathOf = ({ id }: Submission) => `/api/submissions/${encodeURIComponent(id)}` as const

/**
 * Updates the submission `existing`, or creates one if it is null. After a lost response, `sendOnce` looks
 * for the created submission (`list`, `matches`) instead of creating a second one, and updates it if the form
 * has changed since (`revise`).
 */
export function saveSubmission({ ask, existing, form: body, sendOnce }: SaveSubmissionOptions) {
  const update = (submission: Submission) =>
    ask<'updateSubmission'>(pathOf(submission), { method: 'PATCH', body, ifLost: 'sendAgain' })
  if (existing) return update(existing)
  return sendOnce({
    content: body,
    send: () => ask<'createSubmission'>('/api/submissions', { body, ifLost: 'fail' }),
    list: () => ask<'submissions'>('/api/submissions'),
    matches: (created, sent) => matchesInput(submissionInput, initialSubmissionForm(created), sent),
    revise: update,
  })
}

export const submitForReview = (ask: Ask, submission: Submission) =>
  ask<'submitSubmission'>(`${pathOf(submission)}/submit`, {
    body: {},
    async ifLost() {
      const reloadedSubmission = (await ask<'submissions'>('/api/submissions')).find(
        ({ id }) => id === submission.id,
      )
      return reloadedSubmission && !isSubmissionEditable(reloadedSubmission) ? reloadedSubmission : null
    },
  })

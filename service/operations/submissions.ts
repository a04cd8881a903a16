import { randomUUID } from 'node:crypto'
import type { SubmissionInput } from '@/contract/consumerInputs'
import type { Submission } from '@/contract/submissions'
import { notFound, HttpError } from '../http/httpError'
import { fileSummaries, storeFormFile } from '../records/uploads'
import type { World } from '../world/createWorld'
import { perAccount } from '../world/perAccount'
import { pathParam, signedIn, type OperationCall, type Handlers } from './handler'

interface StoredSubmission extends Omit<Submission, 'assets'> {
  submittedAt: number
}

const submissions = perAccount<StoredSubmission[]>(() => [])

/** How long a submission waits for its review, and how long the review takes. */
const WAITING_MS = 5000
const REVIEW_MS = 10_000

const uploadOwnerKey = (id: string) => `submission ${id}`

/** Simulates the review: accepts complete submissions and requests changes to others. */
function review(world: World, submission: StoredSubmission) {
  const { status, submittedAt, sourceReference, episodeManifest, id } = submission
  if (status !== 'SUBMITTED' && status !== 'IN_REVIEW') return
  const age = world.clock() - submittedAt
  if (age >= WAITING_MS) submission.status = 'IN_REVIEW'
  if (age < WAITING_MS + REVIEW_MS) return
  const readyIds = new Set(
    fileSummaries(world, uploadOwnerKey(id)).flatMap(file => (file.status === 'READY' ? [file.id] : [])),
  )
  const isComplete =
    sourceReference !== '' &&
    episodeManifest.length > 0 &&
    episodeManifest.every(
      ({ rightsReference, videoAssetId }) => rightsReference && readyIds.has(videoAssetId ?? ''),
    )
  submission.status = isComplete ? 'ACCEPTED' : 'CHANGES_REQUESTED'
  submission.reviewNotes = isComplete
    ? 'Everything is here. We will write to you about the next steps.'
    : 'Each episode needs a video that is ready and the record of its rights.'
}

function submissionFor(
  { world }: Pick<OperationCall<'submissions'>, 'world'>,
  submission: StoredSubmission,
): Submission {
  review(world, submission)
  const { submittedAt: _, ...rest } = submission
  return { ...rest, assets: fileSummaries(world, uploadOwnerKey(submission.id)) }
}

type SubmissionCall = Pick<OperationCall<'submitSubmission'>, 'world' | 'account' | 'params'>

function requireEditableSubmission(call: SubmissionCall, id: string): StoredSubmission {
  const submission = submissions(signedIn(call)).find(one => one.id === id)
  if (!submission) throw notFound()
  review(call.world, submission)
  if (submission.status !== 'DRAFT' && submission.status !== 'CHANGES_REQUESTED') {
    throw new HttpError(409, 'CONFLICT', 'This submission is being reviewed.')
  }
  return submission
}

const submissionFields = ({ sourceLanguage = null, ...body }: SubmissionInput) => ({
  ...body,
  sourceLanguage,
})

export const submissionHandlers: Handlers = {
  submissions: call => submissions(signedIn(call)).map(submission => submissionFor(call, submission)),
  createSubmission: call => {
    const account = signedIn(call)
    const now = new Date(call.world.clock()).toISOString()
    const submission: StoredSubmission = {
      ...submissionFields(call.body),
      id: randomUUID(),
      status: 'DRAFT',
      reviewNotes: '',
      submittedById: account.id,
      submittedAt: 0,
      createdAt: now,
      updatedAt: now,
    }
    submissions(account).unshift(submission)
    return submissionFor(call, submission)
  },
  updateSubmission: call => {
    const submission = requireEditableSubmission(call, pathParam(call, 'id'))
    const updatedAt = new Date(call.world.clock()).toISOString()
    return submissionFor(call, Object.assign(submission, submissionFields(call.body), { updatedAt }))
  },
  submitSubmission: call => {
    const submission = requireEditableSubmission(call, pathParam(call, 'id'))
    const submittedAt = call.world.clock()
    return submissionFor(call, Object.assign(submission, { status: 'SUBMITTED' as const, submittedAt }))
  },
  uploadSubmissionAsset: call => {
    const id = call.body instanceof FormData ? call.body.get('submissionId') : null
    return storeFormFile(
      call.world,
      uploadOwnerKey(requireEditableSubmission(call, typeof id === 'string' ? id : '').id),
      call.body,
    )
  },
}

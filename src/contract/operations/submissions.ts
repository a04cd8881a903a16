/*
 * Declares the endpoints for creating, editing and submitting submissions and for uploading and
 * reading their assets.
 */
import { submissionInput } from '../consumerInputs'
import { empty } from '../queries'
import { AssetSummarySchema, SubmissionSchema } from '../submissions'
import { listOf, nonJsonResponse } from './responseSchemas'
import { defineOperations } from './defineOperations'

/**
 * Creating and updating share submissionInput, so a PATCH must satisfy the same rules as a new
 * submission. The two asset reads return bytes, so their response schema accepts no JSON value at
 * all.
 */
export const submissionOperations = defineOperations({
  submissions: ['GET', 'submissions', 'O13', listOf(SubmissionSchema)],
  createSubmission: ['POST', 'submissions', 'O13', SubmissionSchema, submissionInput],
  updateSubmission: ['PATCH', 'submissions/:id', 'O13', SubmissionSchema, submissionInput],
  submitSubmission: ['POST', 'submissions/:id/submit', 'O13', SubmissionSchema, empty],
  uploadSubmissionAsset: ['POST', 'uploads', 'O13', AssetSummarySchema, null, { multipart: true }],
  asset: ['GET', 'assets/:id', 'O13', nonJsonResponse, null, { transport: 'bytes' }],
  assetBlur: ['GET', 'assets/:id/blur', 'O13', nonJsonResponse, null, { transport: 'bytes', query: empty }],
})

/*
 * Cuts a job down to its changing fields and wraps the result in two responses: a refresh page and
 * a single status. The field schemas come from StudioJobSchema, so a limit changed there applies
 * here too. A page may mix whole jobs with status entries, and the `kind` of an item decides which
 * one it holds.
 */
import { z } from 'zod'
import { lazySchema } from '../lazySchema'
import { StudioJobSchema } from './jobs'

/** The fields of a job that can change, for callers that already have the other fields. */
export const StudioJobStatusSchema = lazySchema(() => {
  // `shape` holds the field schemas only. The job's rule that ties topazTransform to its request
  // stays behind, because it needs `request`, which a status lacks.
  const job = StudioJobSchema.shape
  return z.strictObject({
    jobId: job.jobId,
    requestHash: job.requestHash,
    topazTransform: job.topazTransform,
    executionStatus: job.executionStatus,
    archiveStatus: job.archiveStatus,
    settlementStatus: job.settlementStatus,
    attemptCount: job.attemptCount,
    resultAssetIds: job.resultAssetIds,
    failureCode: job.failureCode,
    favorite: job.favorite,
    updatedAt: job.updatedAt,
    submittedAt: job.submittedAt,
    startedAt: job.startedAt,
    finishedAt: job.finishedAt,
    archivedAt: job.archivedAt,
    progressPercent: job.progressPercent,
    progressUpdatedAt: job.progressUpdatedAt,
    estimate: job.estimate,
  })
})
export type StudioJobStatus = z.infer<typeof StudioJobStatusSchema>

/**
 * Both item kinds are strict, so `kind: 'STATUS'` with a `job` key is refused. An empty page
 * passes.
 */
export const StudioJobRefreshPageSchema = lazySchema(() =>
  z.strictObject({
    schemaVersion: z.literal('studio.job-refresh.v1'),
    items: z
      .array(
        z.discriminatedUnion('kind', [
          z.strictObject({ kind: z.literal('FULL'), job: StudioJobSchema }),
          z.strictObject({ kind: z.literal('STATUS'), status: StudioJobStatusSchema }),
        ]),
      )
      .max(30),
    nextCursor: z.string().min(1).max(512).nullable(),
  }),
)
export type StudioJobRefreshPage = z.infer<typeof StudioJobRefreshPageSchema>

export const StudioJobStatusResponseSchema = lazySchema(() =>
  z.strictObject({ schemaVersion: z.literal('studio.job-status.v1'), status: StudioJobStatusSchema }),
)
export type StudioJobStatusResponse = z.infer<typeof StudioJobStatusResponseSchema>

/*
 * Describes a job as data, together with the bodies and results of the operations on it. The
 * worker's shape is the base, the user's shape extends it with progress, and job lists hold the
 * user's shape. A handoff manifest carries the job's request and hash next to its files. The
 * objects are strict, so an unknown key fails the parse instead of being dropped, and each type is
 * inferred from its schema and changes with it.
 */
import { z } from 'zod'
import { lazySchema } from '../lazySchema'
import { StudioArchiveStatusSchema, StudioAssetKindSchema, StudioFailureCodeSchema } from './assets'
import { StudioTopazTransformSnapshotSchema } from './drafts'
import { StudioRequestSnapshotSchema, TOPAZ_ROUTE_ID } from './requests'
import {
  StudioCursorSchema,
  StudioDecimalIntegerSchema,
  StudioIdSchema,
  StudioIdempotencyKeySchema,
  StudioSha256Schema,
  StudioTimestampSchema,
  areDistinct,
} from './values'

/**
 * Execution, archive and settlement are three separate fields of a job, and no schema here ties
 * them together. SUCCEEDED alone therefore says nothing about storage or credits.
 */
export const StudioExecutionStatusSchema = lazySchema(() =>
  z.enum(['QUEUED', 'SUBMITTING', 'RUNNING', 'SUCCEEDED', 'FAILED', 'UNKNOWN', 'CANCELLED']),
)
export type StudioExecutionStatus = z.infer<typeof StudioExecutionStatusSchema>

/** What happened to the credits for a job. */
export const StudioSettlementStatusSchema = lazySchema(() =>
  z.enum([
    'NOT_CHARGEABLE',
    'PENDING',
    'RESERVED',
    'CAPTURED',
    'RELEASED',
    'HELD_UNKNOWN',
    'FAILED',
    'REQUIRES_REVIEW',
  ]),
)
export type StudioSettlementStatus = z.infer<typeof StudioSettlementStatusSchema>

/** A video job as workers receive it, without its progress. */
export const StudioWorkerJobSchema = lazySchema(() =>
  z
    .strictObject({
      schemaVersion: z.literal('studio.job.v1'),
      jobId: StudioIdSchema,
      workspaceId: StudioIdSchema,
      userId: StudioIdSchema,
      environmentId: StudioIdSchema,
      request: StudioRequestSnapshotSchema,
      requestHash: StudioSha256Schema,
      topazTransform: StudioTopazTransformSnapshotSchema.nullish(),
      executionStatus: StudioExecutionStatusSchema,
      archiveStatus: StudioArchiveStatusSchema,
      settlementStatus: StudioSettlementStatusSchema,
      attemptCount: z.int().min(0).max(1_000_000),
      resultAssetIds: z.array(StudioIdSchema).max(1000),
      failureCode: StudioFailureCodeSchema.nullable(),
      favorite: z.boolean(),
      retryOfJobId: StudioIdSchema.nullable(),
      recoveryOfJobId: StudioIdSchema.nullable(),
      rerunOfJobId: StudioIdSchema.nullable(),
      sourceJobId: StudioIdSchema.nullable(),
      sourceAssetId: StudioIdSchema.nullable(),
      createdAt: StudioTimestampSchema,
      updatedAt: StudioTimestampSchema,
      submittedAt: StudioTimestampSchema.nullable(),
      startedAt: StudioTimestampSchema.nullable(),
      finishedAt: StudioTimestampSchema.nullable(),
      archivedAt: StudioTimestampSchema.nullable(),
    })
    .refine(
      ({ request, topazTransform }) =>
        !topazTransform ||
        (request.kind === 'UPSCALE' &&
          request.routeId === TOPAZ_ROUTE_ID &&
          request.sourceAssetId === topazTransform.sourceAssetId),
      { path: ['topazTransform'], error: 'Topaz transformation must belong to its upscale request.' },
    ),
)
/**
 * topazTransform may be absent or null. When it is present, the request must be an UPSCALE on the
 * Topaz route with the same source asset. The comparison reads `request.sourceAssetId`, not the
 * job's own sourceAssetId, and a mismatch is reported at the path topazTransform.
 */
export type StudioWorkerJob = z.infer<typeof StudioWorkerJobSchema>

/** A video job as its user sees it. */
export const StudioJobSchema = lazySchema(() =>
  StudioWorkerJobSchema.extend({
    progressPercent: z.int().min(0).max(100).nullish(),
    progressUpdatedAt: StudioTimestampSchema.nullish(),
    estimate: z
      .strictObject({
        remainingSeconds: z.int().min(0),
        basis: z.enum(['PROVIDER_PROGRESS', 'HISTORY']),
      })
      .nullish(),
  }),
)
/**
 * The three added fields may each be absent, null or set, so readers must handle all three states.
 * A progressPercent of 0 or 100 passes, while 101 and 12.5 are refused. The rule about
 * topazTransform still applies after the extension.
 */
export type StudioJob = z.infer<typeof StudioJobSchema>

/**
 * Holds at most 30 whole jobs, the same bound as a refresh page. The key nextCursor must be
 * present even when it is null.
 */
export const StudioJobListSchema = lazySchema(() =>
  z.strictObject({ items: z.array(StudioJobSchema).max(30), nextCursor: StudioCursorSchema.nullable() }),
)
export type StudioJobList = z.infer<typeof StudioJobListSchema>

// Inputs and results of the operations on jobs

/** The body of operations that take no input. */
export const StudioEmptyInputSchema = lazySchema(() => z.strictObject({}))
/**
 * `{}` passes, but a body with a stray key such as `{ favorite: true }` is refused.
 */
export type StudioEmptyInput = z.infer<typeof StudioEmptyInputSchema>

/**
 * Carries the wanted value rather than a toggle, so a repeated body still asks for the same state.
 */
export const StudioFavoriteInputSchema = lazySchema(() => z.strictObject({ favorite: z.boolean() }))
export type StudioFavoriteInput = z.infer<typeof StudioFavoriteInputSchema>

/**
 * Takes 1 to 50 ids, and a repeated id refuses the whole list. `z.guid()` wants the 8-4-4-4-12 hex
 * form, so a short id like 'job', which StudioIdSchema accepts, fails here.
 */
export const StudioDeleteJobsInputSchema = lazySchema(() =>
  z.strictObject({
    jobIds: z.array(z.guid()).min(1).max(50).refine(areDistinct, { error: 'Job ids must be distinct.' }),
  }),
)
export type StudioDeleteJobsInput = z.infer<typeof StudioDeleteJobsInputSchema>

/**
 * Shared by the operations that delete one job and several. The list may be empty, so callers
 * should read which ids it names rather than assume that all the requested ones are there.
 */
export const StudioJobDeleteResultSchema = lazySchema(() =>
  z.strictObject({ deletedJobIds: z.array(z.guid()) }),
)
export type StudioJobDeleteResult = z.infer<typeof StudioJobDeleteResultSchema>

export const StudioRetryArchiveBodySchema = lazySchema(() =>
  z.strictObject({ idempotencyKey: StudioIdempotencyKeySchema }),
)
export type StudioRetryArchiveBody = z.infer<typeof StudioRetryArchiveBodySchema>

// A handoff contains the request of a job, and a list of the job's input and result files

export const StudioCreateHandoffInputSchema = lazySchema(() =>
  z.strictObject({ jobId: StudioIdSchema, idempotencyKey: StudioIdempotencyKeySchema }),
)
export type StudioCreateHandoffInput = z.infer<typeof StudioCreateHandoffInputSchema>

/**
 * Describes one file of a handoff. `role` says how the file relates to the job, while `kind` is
 * the asset's own kind. The two source ids are nullable independently of each other.
 */
export const StudioHandoffAssetSchema = lazySchema(() =>
  z.strictObject({
    assetId: StudioIdSchema,
    role: z.enum(['INPUT', 'SOURCE', 'RESULT']),
    kind: StudioAssetKindSchema,
    mime: z.string().min(3).max(128),
    sizeBytes: StudioDecimalIntegerSchema,
    contentHash: StudioSha256Schema,
    sourceAssetId: StudioIdSchema.nullable(),
    sourceJobId: StudioIdSchema.nullable(),
  }),
)
export type StudioHandoffAsset = z.infer<typeof StudioHandoffAssetSchema>

/**
 * Visibility, publishing and rights are single literals, so a manifest with another value fails to
 * parse, and supporting one means changing this schema. The two hashes are checked for their form
 * only; nothing here recomputes them from the contents.
 */
export const StudioPrivateHandoffManifestSchema = lazySchema(() =>
  z.strictObject({
    schemaVersion: z.literal('studio.private-handoff.v1'),
    handoffId: StudioIdSchema,
    manifestHash: StudioSha256Schema,
    visibility: z.literal('PRIVATE'),
    publicPublishing: z.literal('NOT_SUPPORTED'),
    rights: z.literal('UNVERIFIED'),
    workspaceId: StudioIdSchema,
    userId: StudioIdSchema,
    environmentId: StudioIdSchema,
    jobId: StudioIdSchema,
    requestHash: StudioSha256Schema,
    request: StudioRequestSnapshotSchema,
    assets: z.array(StudioHandoffAssetSchema).max(100),
    createdAt: StudioTimestampSchema,
  }),
)
export type StudioPrivateHandoffManifest = z.infer<typeof StudioPrivateHandoffManifestSchema>

/*
 * Describes the messages between the studio service and a worker that executes its tasks. A worker
 * sends its id and receives a claim, which holds the work together with a lease token and an
 * expiry time. Later messages send a token back to report progress, a provider's request id,
 * completion or failure. The schemas check one message at a time and keep no state, so comparing a
 * token with the current lease is left to their callers. The objects are strict: a new field must
 * be added here before either side sends it.
 */
import { z } from 'zod'
import { lazySchema } from '../lazySchema'
import { StudioAssetSchema, StudioFailureCodeSchema, StudioMeasuredMediaMetadataSchema } from './assets'
import { StudioImageJobSchema } from './imageJobs'
import { StudioWorkerJobSchema } from './jobs'
import {
  StudioDecimalIntegerSchema,
  StudioIdSchema,
  StudioLeaseTokenSchema,
  StudioSha256Schema,
  StudioTimestampSchema,
  StudioUuidSchema,
} from './values'
import { StudioAssemblyManifestSchema } from './workflow'

/**
 * Only `true` is accepted, so this shape can't express a failure.
 */
export const StudioOkSchema = lazySchema(() => z.strictObject({ ok: z.literal(true) }))
export type StudioOk = z.infer<typeof StudioOkSchema>

export const StudioWorkerClaimInputSchema = lazySchema(() => z.strictObject({ workerId: StudioIdSchema }))
export type StudioWorkerClaimInput = z.infer<typeof StudioWorkerClaimInputSchema>

/** The id that the provider returned for a job. */
export const StudioProviderRequestIdSchema = lazySchema(() => z.string().regex(/^[A-Za-z0-9][\w.:-]{0,191}$/))

/**
 * The manifest travels inside the task, so a worker doesn't have to look up the composition. The
 * hash is checked for its format only, and the scene id appears both in the manifest and in
 * `scope` without a comparison here.
 */
export const StudioAssemblyTaskSnapshotSchema = lazySchema(() =>
  z.strictObject({
    assemblyRevisionId: StudioIdSchema,
    manifest: StudioAssemblyManifestSchema,
    manifestHash: StudioSha256Schema,
    scope: z.strictObject({
      environmentId: StudioIdSchema,
      dataMode: z.enum(['TEST', 'LIVE']),
      userId: StudioIdSchema,
      workspaceId: StudioIdSchema,
      projectId: StudioIdSchema,
      sceneId: StudioIdSchema,
    }),
  }),
)
export type StudioAssemblyTaskSnapshot = z.infer<typeof StudioAssemblyTaskSnapshotSchema>

/** A task works on a video job, an image job or an assembly, never on two of them. */
export const StudioTaskClaimSchema = lazySchema(() =>
  z
    .strictObject({
      taskId: StudioIdSchema,
      kind: z.enum(['VALIDATE_INPUT', 'GENERATE', 'ARCHIVE', 'ASSEMBLE', 'POSTER']),
      leaseToken: z.string().min(16).max(512),
      leaseExpiresAt: StudioTimestampSchema,
      attemptId: StudioIdSchema.nullable(),
      providerRequestId: StudioProviderRequestIdSchema.nullable(),
      job: StudioWorkerJobSchema.nullable(),
      imageJob: StudioImageJobSchema.optional(),
      assets: z.array(StudioAssetSchema).max(1000),
      assembly: StudioAssemblyTaskSnapshotSchema.optional(),
    })
    .refine(
      ({ assembly, imageJob, job, kind }) =>
        !imageJob || (job === null && !assembly && (kind === 'GENERATE' || kind === 'ARCHIVE')),
      { error: 'Image jobs use a separate task payload.' },
    )
    .refine(
      ({ assembly, job, kind }) =>
        assembly ? job === null && (kind === 'ASSEMBLE' || kind === 'ARCHIVE') : kind !== 'ASSEMBLE',
      { error: 'An assembly task must carry its own frozen manifest, without a generation job.' },
    ),
)
/**
 * `job` must be present but may be null, while `imageJob` and `assembly` must be left out when
 * unused, because null is refused for them. Both cross-field rules look at `kind`: GENERATE with
 * an assembly fails the second, ASSEMBLE without one fails it too, and ARCHIVE can go with any of
 * the three kinds of work.
 */
export type StudioTaskClaim = z.infer<typeof StudioTaskClaimSchema>

// What a worker reports about its task, always with its lease token

export const StudioTaskLeaseInputSchema = lazySchema(() =>
  z.strictObject({ leaseToken: StudioLeaseTokenSchema }),
)
/**
 * Tokens in reports must match a character pattern as well as the length of 16 to 512, whereas the
 * claim checks the length only.
 */
export type StudioTaskLeaseInput = z.infer<typeof StudioTaskLeaseInputSchema>

export const StudioHeartbeatResponseSchema = lazySchema(() =>
  z.strictObject({ leaseExpiresAt: StudioTimestampSchema }),
)
export type StudioHeartbeatResponse = z.infer<typeof StudioHeartbeatResponseSchema>

/**
 * Accepts any `progressPercent`, so that an invalid value doesn't make the task fail. The service checks the
 * value itself.
 */
export const StudioProgressInputSchema = lazySchema(() =>
  z.strictObject({ leaseToken: StudioLeaseTokenSchema, progressPercent: z.unknown().optional() }),
)
/**
 * `progressPercent` has the type `unknown` here, so code that reads it must narrow it before
 * calculating with it.
 */
export type StudioProgressInput = z.infer<typeof StudioProgressInputSchema>

/**
 * The id has the same schema as `providerRequestId` in the claim, so a reported id can be handed
 * out again with a later claim.
 */
export const StudioTaskSubmittedInputSchema = lazySchema(() =>
  z.strictObject({ leaseToken: StudioLeaseTokenSchema, providerRequestId: StudioProviderRequestIdSchema }),
)
export type StudioTaskSubmittedInput = z.infer<typeof StudioTaskSubmittedInputSchema>

/** One result file of a completed task. */
export const StudioTaskCompletionSchema = lazySchema(() =>
  z.strictObject({
    assetId: StudioUuidSchema,
    contentHash: StudioSha256Schema,
    measured: StudioMeasuredMediaMetadataSchema,
  }),
)
/**
 * `assetId` must be a UUID in lower case; the same UUID with capital letters is refused.
 */
export type StudioTaskCompletion = z.infer<typeof StudioTaskCompletionSchema>

/**
 * The list may be empty, and repeated asset ids pass this check.
 */
export const StudioTaskCompleteInputSchema = lazySchema(() =>
  z.strictObject({
    leaseToken: StudioLeaseTokenSchema,
    assets: z.array(StudioTaskCompletionSchema).max(1000),
  }),
)
export type StudioTaskCompleteInput = z.infer<typeof StudioTaskCompleteInputSchema>

/**
 * `submissionUncertain` has no default, so a worker must decide on it for each failure.
 */
export const StudioTaskFailInputSchema = lazySchema(() =>
  z.strictObject({
    leaseToken: StudioLeaseTokenSchema,
    code: StudioFailureCodeSchema,
    /** True when the provider may have accepted the work although it sent no response. */
    submissionUncertain: z.boolean(),
  }),
)
export type StudioTaskFailInput = z.infer<typeof StudioTaskFailInputSchema>

// What a worker reports after it has rendered an assembly

/** A time in a source video, counted in the units of that video's time base. */
export const StudioTickSchema = lazySchema(() =>
  z
    .string()
    .max(24)
    .regex(/^(?:0|-?[1-9]\d*)$/),
)

/**
 * Each entry puts the requested range beside the applied one, in milliseconds and in ticks of the
 * source video. With a source time base of '1/15360', for example, 30720 ticks last 2 seconds, or
 * 2000 milliseconds. Ticks may be negative, but neither part of the time base may be zero. The
 * limit of 24 entries equals that of the manifest's items, and 100,000 frames at the manifest's 30
 * per second last about 55 minutes.
 */
export const StudioAssemblyOutputReceiptSchema = lazySchema(() =>
  z.strictObject({
    assemblyRevisionId: StudioIdSchema,
    manifestHash: StudioSha256Schema,
    rendererVersion: z.literal('studio.ffmpeg-assembly.v1'),
    expectedDurationMilliseconds: StudioDecimalIntegerSchema,
    frameCount: z.int().min(1).max(100_000),
    appliedRanges: z
      .array(
        z.strictObject({
          shotId: StudioIdSchema,
          takeId: StudioIdSchema,
          assetId: StudioIdSchema,
          requestedInMilliseconds: StudioDecimalIntegerSchema,
          requestedOutMilliseconds: StudioDecimalIntegerSchema,
          inMilliseconds: StudioDecimalIntegerSchema,
          outMilliseconds: StudioDecimalIntegerSchema,
          timebase: z.literal('1/1000'),
          sourceVideoTimebase: z
            .string()
            .max(32)
            .regex(/^[1-9]\d*\/[1-9]\d*$/),
          sourceStartPts: StudioTickSchema,
          inTicks: StudioTickSchema,
          outTicks: StudioTickSchema,
        }),
      )
      .min(1)
      .max(24),
  }),
)
export type StudioAssemblyOutputReceipt = z.infer<typeof StudioAssemblyOutputReceiptSchema>

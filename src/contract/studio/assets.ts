/*
 * Defines a stored media file of the studio and the pages in which such files are listed. A file's
 * record combines its measured properties, its origin and two separate states, one for its
 * availability and one for its archiving. The parts are checked one by one and not against each
 * other: a file of the kind IMAGE with the type "video/mp4" would pass. Objects are strict, so
 * unknown keys are refused.
 */
import { z } from 'zod'
import { lazySchema } from '../lazySchema'
import {
  StudioCursorSchema,
  StudioDecimalIntegerSchema,
  StudioFrameRateSchema,
  StudioIdSchema,
  StudioMediaDurationSchema,
  StudioSha256Schema,
  StudioTimestampSchema,
} from './values'

export const StudioAssetKindSchema = lazySchema(() => z.enum(['IMAGE', 'VIDEO', 'AUDIO']))
export type StudioAssetKind = z.infer<typeof StudioAssetKindSchema>

export const StudioAssetAvailabilitySchema = lazySchema(() => z.enum(['AVAILABLE', 'UNAVAILABLE']))
export type StudioAssetAvailability = z.infer<typeof StudioAssetAvailabilitySchema>

/** Whether a file, or the results of a job, have been stored. */
export const StudioArchiveStatusSchema = lazySchema(() => z.enum(['PENDING', 'STORED', 'FAILED']))
/**
 * Separate from the availability above: the schemas accept each combination of the two, so code
 * must not derive one from the other.
 */
export type StudioArchiveStatus = z.infer<typeof StudioArchiveStatusSchema>

/** Why a job or a task failed. */
export const StudioFailureCodeSchema = lazySchema(() =>
  z.enum([
    'INPUT_UNAVAILABLE',
    'TRANSIENT',
    'CONFIGURATION',
    'PROVIDER_REJECTED',
    'ARCHIVE_FAILED',
    'UNKNOWN',
    'USER_CANCELLED',
  ]),
)
export type StudioFailureCode = z.infer<typeof StudioFailureCodeSchema>

/**
 * Properties measured from a stored file. Null for a property that the file doesn't have, such as the width
 * of an audio file.
 */
export const StudioMeasuredMediaMetadataSchema = lazySchema(() =>
  z.strictObject({
    measuredAt: StudioTimestampSchema,
    widthPixels: z.int().min(1).max(16_384).nullable(),
    heightPixels: z.int().min(1).max(16_384).nullable(),
    durationMilliseconds: StudioMediaDurationSchema.nullable(),
    frameRate: StudioFrameRateSchema.nullable(),
    hasAudio: z.boolean().nullable(),
    sampleRateHz: z.int().min(1).max(384_000).nullable(),
    channelCount: z.int().min(1).max(32).nullable(),
  }),
)
/**
 * A property that doesn't apply must be sent as null. If its key is missing, the whole record is
 * refused.
 */
export type StudioMeasuredMediaMetadata = z.infer<typeof StudioMeasuredMediaMetadataSchema>

/** How a file was created. */
export const StudioAssetOriginSchema = lazySchema(() =>
  z.discriminatedUnion('kind', [
    z.strictObject({ kind: z.literal('UPLOAD'), uploadId: StudioIdSchema }),
    z.strictObject({ kind: z.literal('GENERATED'), jobId: StudioIdSchema }),
    z.strictObject({
      kind: z.literal('DERIVED'),
      sourceAssetId: StudioIdSchema,
      jobId: StudioIdSchema.nullable(),
    }),
    z.strictObject({ kind: z.literal('ASSEMBLY'), assemblyRevisionId: StudioIdSchema }),
  ]),
)
/**
 * `kind` selects the variant, and the variants are strict, so an UPLOAD with a `jobId` is refused.
 * A DERIVED file must have the key `jobId`, even if it is null. Check `kind` before reading the
 * other fields.
 */
export type StudioAssetOrigin = z.infer<typeof StudioAssetOriginSchema>

/** One stored file of a workspace. */
export const StudioAssetSchema = lazySchema(() =>
  z.strictObject({
    schemaVersion: z.literal('studio.asset.v1'),
    posterUrl: z
      .string()
      .regex(/^\/api\/studio\/assets\/[\da-f-]+\/poster(?:\?v=sha256%3A[\da-f]{64})?$/)
      .nullish(),
    assetId: StudioIdSchema,
    workspaceId: StudioIdSchema,
    userId: StudioIdSchema,
    environmentId: StudioIdSchema,
    kind: StudioAssetKindSchema,
    mime: z
      .string()
      .min(3)
      .max(128)
      .regex(/^[a-z\d!#$&^_.+-]+\/[a-z\d!#$&^_.+-]+$/),
    sizeBytes: StudioDecimalIntegerSchema,
    contentHash: StudioSha256Schema,
    measured: StudioMeasuredMediaMetadataSchema,
    origin: StudioAssetOriginSchema,
    availability: StudioAssetAvailabilitySchema,
    archiveStatus: StudioArchiveStatusSchema,
    createdAt: StudioTimestampSchema,
    updatedAt: StudioTimestampSchema,
  }),
)
/**
 * The poster is a path on the same site, with or without a version. The version must be
 * "sha256%3A" and 64 lower-case hex digits; a plain ":" in place of "%3A" is refused. `mime` is
 * lower case without parameters, so "video/mp4" passes and "text/plain; charset=utf-8" doesn't.
 */
export type StudioAsset = z.infer<typeof StudioAssetSchema>

/**
 * A page has at most 50 files, and its cursor must be present even when it is null.
 */
export const StudioAssetListSchema = lazySchema(() =>
  z.strictObject({ items: z.array(StudioAssetSchema).max(50), nextCursor: StudioCursorSchema.nullable() }),
)
export type StudioAssetList = z.infer<typeof StudioAssetListSchema>

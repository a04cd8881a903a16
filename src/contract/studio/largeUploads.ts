/*
 * Describes uploads in parts for a user's source video and for a worker's output, plus the forms
 * that deal with single files. Beginning returns an upload token and a part count, the token then
 * goes with the requests for part URLs, and completion sends it again with the list of stored
 * parts. Small builder functions hold the rules both paths share, so that tokens and part numbers
 * mean the same in each.
 */
import { z } from 'zod'
import { lazySchema } from '../lazySchema'
import { StudioAssetKindSchema, StudioMeasuredMediaMetadataSchema } from './assets'
import { StudioAnyCaseUuidSchema, StudioSha256Schema, areDistinct, integerTextUpTo } from './values'

/**
 * The output limit is 2³¹, one more than a signed 32-bit integer can hold, so code that stores
 * sizes needs a wider type.
 */
export const STUDIO_LARGE_MEDIA_SCHEMA_LIMITS = Object.freeze({
  /** For a file that a user uploads. */
  maxSourceBytes: 500_000_000,
  /** For a file that a worker has created: 2 GiB. */
  maxOutputBytes: 2_147_483_648,
  maxPartUrlsPerRequest: 64,
} as const)

const { maxSourceBytes, maxOutputBytes, maxPartUrlsPerRequest } = STUDIO_LARGE_MEDIA_SCHEMA_LIMITS

/**
 * Bounds part numbers, partCount and the completed list alike. An output of 2147483648 bytes fits
 * in 10,000 parts only if the part size is at least 214,749 bytes.
 */
const PARTS_MAX = 10_000

/**
 * Sizes travel as decimal text, not as JSON numbers.
 */
const bytesUpTo = (max: number) => integerTextUpTo(max, `At most ${max} bytes.`)

const partNumber = () => z.int().min(1).max(PARTS_MAX)

/**
 * Two non-empty runs of letters, digits, `_` or `-` around exactly one dot. 'upload-token.0000'
 * has 17 characters and passes the minimum of 16.
 */
const uploadToken = () =>
  z
    .string()
    .min(16)
    .max(4096)
    .regex(/^[\w-]+\.[\w-]+$/)

/**
 * At most 191 characters, the first of which must be a letter or digit.
 */
const leaseToken = () => z.string().regex(/^[A-Za-z0-9][\w.:-]{0,190}$/)

/**
 * The order is free, so [3, 1] passes and [1, 1] does not. With 64 numbers per request, an upload
 * of 130 parts needs at least three requests.
 */
const partNumbers = () =>
  z
    .array(partNumber())
    .min(1)
    .max(maxPartUrlsPerRequest)
    .refine(areDistinct, { error: 'Part numbers must be unique.' })

/** The uploaded parts, each with the ETag that the storage returned. */
const storedParts = () =>
  z
    .array(z.strictObject({ partNumber: partNumber(), etag: z.string().regex(/^[!-~]{1,256}$/) }))
    .min(1)
    .max(PARTS_MAX)
    .refine(parts => parts.every((part, index) => part.partNumber === index + 1), {
      error: 'Parts must be 1..partCount in ascending order.',
    })

// To upload a video in parts: begin, request a URL for each part, complete

export const StudioLargeUploadBeginInputSchema = lazySchema(() =>
  z
    .strictObject({
      kind: z.literal('VIDEO'),
      mime: z.enum(['video/mp4', 'video/quicktime']),
      sizeBytes: bytesUpTo(maxSourceBytes),
      projectId: StudioAnyCaseUuidSchema.optional(),
      sceneId: StudioAnyCaseUuidSchema.optional(),
    })
    .refine(({ projectId, sceneId }) => sceneId === undefined || projectId !== undefined, {
      error: 'sceneId requires projectId.',
    }),
)
/**
 * A projectId alone is accepted; only a sceneId needs the other field.
 */
export type StudioLargeUploadBeginInput = z.infer<typeof StudioLargeUploadBeginInputSchema>

/**
 * Without an offset option, `z.iso.datetime()` takes times that end in Z and refuses '+09:00'.
 */
export const StudioLargeUploadBeginSchema = lazySchema(() =>
  z.strictObject({
    uploadToken: uploadToken(),
    partSizeBytes: z.int().min(1),
    partCount: z.int().min(1).max(PARTS_MAX),
    expiresAt: z.iso.datetime(),
  }),
)
export type StudioLargeUploadBegin = z.infer<typeof StudioLargeUploadBeginSchema>

export const StudioLargeUploadPartsInputSchema = lazySchema(() =>
  z.strictObject({ uploadToken: uploadToken(), partNumbers: partNumbers() }),
)
export type StudioLargeUploadPartsInput = z.infer<typeof StudioLargeUploadPartsInputSchema>

export const StudioLargeUploadPartsSchema = lazySchema(() =>
  z.strictObject({ parts: z.array(z.strictObject({ partNumber: partNumber(), url: z.url() })) }),
)
export type StudioLargeUploadParts = z.infer<typeof StudioLargeUploadPartsSchema>

/**
 * Each part must carry its index plus one, which rules out gaps, repeats and wrong order in a
 * single check. The schema does not know the upload's partCount, so [1, 2] passes whatever the
 * begin response said.
 */
export const StudioLargeUploadCompleteInputSchema = lazySchema(() =>
  z.strictObject({ uploadToken: uploadToken(), parts: storedParts() }),
)
export type StudioLargeUploadCompleteInput = z.infer<typeof StudioLargeUploadCompleteInputSchema>

// To upload a worker's output in parts: the same steps, with the worker's lease token

export const StudioLargeOutputBeginInputSchema = lazySchema(() =>
  z.strictObject({
    leaseToken: leaseToken(),
    mime: z.literal('video/mp4'),
    sizeBytes: bytesUpTo(maxOutputBytes),
  }),
)
export type StudioLargeOutputBeginInput = z.infer<typeof StudioLargeOutputBeginInputSchema>

export const StudioLargeOutputPartsInputSchema = lazySchema(() =>
  z.strictObject({ leaseToken: leaseToken(), uploadToken: uploadToken(), partNumbers: partNumbers() }),
)
export type StudioLargeOutputPartsInput = z.infer<typeof StudioLargeOutputPartsInputSchema>

/**
 * Unlike a user's completion, this one also states the content hash and the measured facts of the
 * finished file.
 */
export const StudioLargeOutputCompleteInputSchema = lazySchema(() =>
  z.strictObject({
    leaseToken: leaseToken(),
    uploadToken: uploadToken(),
    parts: storedParts(),
    contentHash: StudioSha256Schema,
    metadata: StudioMeasuredMediaMetadataSchema,
  }),
)
export type StudioLargeOutputCompleteInput = z.infer<typeof StudioLargeOutputCompleteInputSchema>

// What a worker can request about the files of its task

export const StudioMediaAssetPolicySchema = lazySchema(() =>
  z.strictObject({ assetId: StudioAnyCaseUuidSchema, longVideo: z.boolean() }),
)
export type StudioMediaAssetPolicy = z.infer<typeof StudioMediaAssetPolicySchema>

/**
 * The URL parser reports a missing part as an empty string, so `!port` and the similar tests mean
 * "not given". The query is not looked at, so keys in it are accepted.
 */
function isPrivateHttpsUrl(text: string): boolean {
  // `new URL` throws on text without a scheme. Catching that turns it into an ordinary validation
  // issue instead of an exception out of the parse.
  try {
    const { protocol, username, password, port, hash } = new URL(text)
    return protocol === 'https:' && !username && !password && !port && !hash
  } catch {
    return false // not a URL
  }
}

/**
 * Here expiresAt may carry an offset such as '+09:00' as well as Z.
 */
export const StudioNativeVideoSourceUrlSchema = lazySchema(() =>
  z.strictObject({
    assetId: z.guid(),
    contentHash: StudioSha256Schema,
    url: z.string().max(8192).refine(isPrivateHttpsUrl, { error: 'A private HTTPS source URL is required.' }),
    expiresAt: z.iso.datetime({ offset: true }),
  }),
)
export type StudioNativeVideoSourceUrl = z.infer<typeof StudioNativeVideoSourceUrlSchema>

/** The form fields that are sent with a file when it is uploaded in one request. */
export const StudioAssetUploadFieldsSchema = lazySchema(() =>
  z.strictObject({
    kind: StudioAssetKindSchema,
    projectId: z.guid().optional(),
    sceneId: z.guid().optional(),
    sourceAssetId: z.guid().optional(),
    frameTimeMilliseconds: z
      .string()
      .regex(/^(?:0|[1-9]\d*)$/)
      .optional(),
  }),
)
/**
 * The frame time stays text after parsing: '0' and '1500' pass, '007' and '1.5' do not.
 */
export type StudioAssetUploadFields = z.infer<typeof StudioAssetUploadFieldsSchema>

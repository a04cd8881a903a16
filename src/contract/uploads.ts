import { z } from 'zod'
import { lazySchema } from './lazySchema'

/** Sizes in bytes, edges in pixels. */
export const VIDEO_UPLOAD_LIMITS = Object.freeze({
  maxBytes: 10_737_418_240,
  smallPartBytes: 8_388_608,
  largePartBytes: 33_554_432,
  /**
   * Files larger than this are uploaded in parts of `largePartBytes`, all others in parts of
   * `smallPartBytes`.
   */
  largeFromBytes: 2_147_483_648,
  maxParts: 320,
  maxDurationSeconds: 3600,
  maxLongEdge: 3840,
  maxShortEdge: 2160,
  maxFps: 60,
  channelDailyBytes: 53_687_091_200,
  channelConcurrent: 5,
  mimes: Object.freeze(['video/mp4', 'video/quicktime'] as const),
} as const)

const { largeFromBytes, largePartBytes, maxBytes, maxParts, mimes, smallPartBytes } = VIDEO_UPLOAD_LIMITS

export const videoPartBytes = (size: number) => (size > largeFromBytes ? largePartBytes : smallPartBytes)

const partNumber = () => z.int().min(1).max(maxParts)

export const initializeUploadInput = lazySchema(() =>
  z
    .strictObject({
      /** Created when the file is chosen, and reused for every retry. */
      idempotencyKey: z.guid(),
      /** A bare file name: no folder, no control character. */
      displayName: z
        .string()
        .min(1)
        .max(255)
        .regex(/^[^\\/]+\.(?:mp4|mov)$/i)
        .regex(/^[\u0020-\u007e\u0080-\uffff]+$/),
      mime: z.enum(mimes),
      size: z.int().min(1).max(maxBytes),
    })
    .refine(({ displayName, mime }) => /\.mov$/i.test(displayName) === (mime === 'video/quicktime'), {
      path: ['displayName'],
      error: 'UPLOAD_FILENAME_INVALID',
    }),
)
export type InitializeUploadInput = z.infer<typeof initializeUploadInput>

export const signUploadPartsInput = lazySchema(() =>
  z.strictObject({
    partNumbers: z
      .array(partNumber())
      .min(1)
      .max(maxParts)
      .refine(numbers => new Set(numbers).size === numbers.length),
  }),
)
export type SignUploadPartsInput = z.infer<typeof signUploadPartsInput>

/** An uploaded part, with the ETag that the storage returned for it. */
export const uploadPartSchema = lazySchema(() =>
  z.strictObject({
    partNumber: partNumber(),
    etag: z.string().min(1).max(256),
  }),
)
export type UploadPart = z.infer<typeof uploadPartSchema>

export const completeUploadInput = lazySchema(() =>
  z.strictObject({
    parts: z
      .array(uploadPartSchema)
      .min(1)
      .max(maxParts)
      .refine(parts => new Set(parts.map(part => part.partNumber)).size === parts.length),
  }),
)
export type CompleteUploadInput = z.infer<typeof completeUploadInput>

export const uploadSessionSchema = lazySchema(() =>
  z.object({
    id: z.string(),
    workId: z.string(),
    status: z.enum(['UPLOADING', 'PROCESSING', 'READY', 'FAILED', 'ABORTED']),
    partSize: z.literal([smallPartBytes, largePartBytes]),
    /** The parts that are already uploaded. */
    parts: z.array(uploadPartSchema),
    assetId: z.string().nullable(),
    errorCode: z.string().nullable(),
    progress: z.number().min(0).max(100).nullish(),
  }),
)
export type UploadSession = z.infer<typeof uploadSessionSchema>

export const signedUploadPartsSchema = lazySchema(() =>
  z.array(z.object({ partNumber: partNumber(), url: z.url() })),
)
export type SignedUploadParts = z.infer<typeof signedUploadPartsSchema>

export const channelUploadLimitInput = lazySchema(() =>
  z.strictObject({
    dailyBytes: z.int().min(1).max(10_995_116_277_760).nullable(),
    concurrent: z.int().min(1).max(50).nullable(),
    /** Why the channel has its own limits. */
    note: z.string().trim().min(1).max(500),
  }),
)
export type ChannelUploadLimitInput = z.infer<typeof channelUploadLimitInput>

/** The formats and size limits that the service accepts for uploaded media. */
export const mediaSpec = lazySchema(() =>
  z.object({
    maxBytes: z.number().positive(),
    maxImageBytes: z.number().positive(),
    maxDurationSeconds: z.number().positive(),
    maxLongEdge: z.number().positive(),
    maxShortEdge: z.number().positive(),
    maxFps: z.number().positive(),
    scope: z.literal('LOCAL_TEST'),
    formats: z.array(z.string()),
    subtitles: z.literal(false),
  }),
)
export type MediaSpec = z.infer<typeof mediaSpec>

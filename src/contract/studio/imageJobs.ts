/*
 * Defines the data for making one image, from the request and its quote to the stored job. A
 * submission wraps the request, its hash, the quote and an idempotency key; the job repeats the
 * request, hash and key and adds statuses and results, but has no quote field. The worker's
 * receipt and the catalog entry are tied to the same model by a shared constant. Parsing checks
 * the fields one by one and does not recompute the hash from the request.
 */
import { z } from 'zod'
import { lazySchema } from '../lazySchema'
import { StudioArchiveStatusSchema, StudioAssetSchema, StudioFailureCodeSchema } from './assets'
import { StudioExecutionStatusSchema, StudioSettlementStatusSchema } from './jobs'
import {
  StudioConversionPolicySchema,
  StudioPriceCardSchema,
  StudioPriceMarkupSnapshotSchema,
} from './priceSnapshots'
import { MAKER_PRICE_MODE } from './quotes'
import { StudioSha256Schema } from './values'

/**
 * Used as a literal in both the request and the catalog. Jobs embed the request, so after a change
 * here a stored job with the former id no longer parses.
 */
const ROUTE_ID = 'byteplus.seedream-5-0-lite'
const MODEL_ID = 'seedream-5-0-lite-260128'
/**
 * The request takes 0 to 14 reference ids, and the catalog has to report exactly this number, so
 * one edit moves both.
 */
const REFERENCES_MAX = 14

const resolution = () => z.enum(['2K', '3K', '4K'])

/**
 * `imageAssetIds` is required even without references; an empty list is then the valid value.
 */
export const StudioImageRequestSchema = lazySchema(() =>
  z.strictObject({
    schemaVersion: z.literal('studio.image-execution-request.v1'),
    kind: z.literal('GENERATE_IMAGE'),
    routeId: z.literal(ROUTE_ID),
    promptBody: z.string().min(1).max(20_000),
    imageAssetIds: z.array(z.guid()).max(REFERENCES_MAX),
    /** The scene that the image was made for. */
    provenance: z.strictObject({ projectId: z.guid(), sceneId: z.guid() }).optional(),
    settings: z.strictObject({
      aspectRatio: z.enum(['1:1', '9:16', '16:9', '4:3', '3:4', '3:2', '2:3', '21:9']),
      resolution: resolution(),
      outputFormat: z.literal('PNG'),
    }),
  }),
)
export type StudioImageRequest = z.infer<typeof StudioImageRequestSchema>

export const StudioImageQuoteSchema = lazySchema(() => {
  // Credits are text, so large amounts keep digits that a JavaScript number would round. The
  // pattern takes "1" and "250" but refuses "0", "012", "1.5" and "-3".
  const wholeCredits = z.string().regex(/^[1-9]\d*$/)
  // The price card and the conversion policy are embedded, so the quote can be read without
  // looking them up by `priceCardId`. The markup may be absent.
  return z.strictObject({
    priceMode: z.literal(MAKER_PRICE_MODE),
    estimatedCredits: wholeCredits,
    maxDebitCredits: wholeCredits,
    settlementStatus: z.literal('PENDING'),
    priceCardId: z.string(),
    priceVersion: z.string(),
    priceCardSnapshot: StudioPriceCardSchema,
    conversionPolicySnapshot: StudioConversionPolicySchema,
    outputImages: z.literal(1),
    markupSnapshot: StudioPriceMarkupSnapshotSchema.optional(),
  })
})
export type StudioImageQuote = z.infer<typeof StudioImageQuoteSchema>

export const StudioImageSubmitSchema = lazySchema(() =>
  z.strictObject({
    idempotencyKey: z.guid(),
    requestHash: StudioSha256Schema,
    request: StudioImageRequestSchema,
    quote: StudioImageQuoteSchema,
  }),
)
export type StudioImageSubmit = z.infer<typeof StudioImageSubmitSchema>

/**
 * Execution, archiving and settlement have separate statuses, and no rule here links them.
 * `failureCode` is null rather than missing when there is none. Both result lists are required and
 * may be empty. The two timestamps are plain strings, so a reader can't rely on this schema for
 * their format.
 */
export const StudioImageJobSchema = lazySchema(() =>
  z.strictObject({
    schemaVersion: z.literal('studio.image-job.v1'),
    jobId: z.guid(),
    workspaceId: z.guid(),
    userId: z.string(),
    environmentId: z.string(),
    idempotencyKey: z.guid(),
    favorite: z.boolean(),
    request: StudioImageRequestSchema,
    requestHash: StudioSha256Schema,
    executionStatus: StudioExecutionStatusSchema,
    archiveStatus: StudioArchiveStatusSchema,
    settlementStatus: StudioSettlementStatusSchema,
    failureCode: StudioFailureCodeSchema.nullable(),
    resultAssetIds: z.array(z.guid()),
    resultAssets: z.array(StudioAssetSchema),
    createdAt: z.string(),
    updatedAt: z.string(),
  }),
)
export type StudioImageJob = z.infer<typeof StudioImageJobSchema>

/** What a worker reports once the provider has made the image. */
export const StudioImageReceiptSchema = lazySchema(() =>
  z.strictObject({
    leaseToken: z.guid(),
    model: z.literal(MODEL_ID),
    resultURL: z.url().max(8192),
  }),
)
export type StudioImageReceipt = z.infer<typeof StudioImageReceiptSchema>

/**
 * The price is the exact text "0.035"; the number 0.035 or the text "0.0350" fails. `aspectRatios`
 * takes any strings, whereas a request accepts just the eight ratios that it lists.
 */
export const StudioImageCatalogSchema = lazySchema(() =>
  z.strictObject({
    routeId: z.literal(ROUTE_ID),
    modelId: z.literal(MODEL_ID),
    outputKind: z.literal('IMAGE'),
    enabled: z.boolean(),
    maxBatch: z.literal(3),
    maxReferenceImages: z.literal(REFERENCES_MAX),
    outputImages: z.literal(1),
    resolutions: z.array(resolution()),
    aspectRatios: z.array(z.string()),
    priceUsdPerImage: z.literal('0.035'),
    priceSourceUrl: z.url(),
  }),
)
export type StudioImageCatalog = z.infer<typeof StudioImageCatalogSchema>

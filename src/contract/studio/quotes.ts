import { z } from 'zod'
import { lazySchema } from '../lazySchema'
import { StudioCreditAmountSchema } from './creditAmount'
import { StudioConversionPolicySchema, StudioPriceCardSchema, paidQuoteFields } from './priceSnapshots'
import { StudioRequestSnapshotSchema, TOPAZ_ROUTE_ID, type StudioRequestSnapshot } from './requests'
import {
  BYTEPLUS_VOD_PRICE_MODE,
  FAL_TOPAZ_PRICE_MODE,
  StudioPaidBytePlusVodQuoteSchema,
  StudioPaidFalTopazQuoteSchema,
  StudioPaidTopazQuoteSchema,
  TOPAZ_PRICE_MODE,
} from './upscaleQuotes'
import { StudioIdSchema, StudioIdempotencyKeySchema, StudioSha256Schema, StudioUuidSchema } from './values'

/** The quote for a development route. Such routes are free. */
export const StudioDevelopmentQuoteSchema = lazySchema(() =>
  z.strictObject({
    priceMode: z.literal('UNPRICED_DEVELOPMENT'),
    estimatedCredits: z.null(),
    maxDebitCredits: z.literal('0'),
    settlementStatus: z.literal('NOT_CHARGEABLE'),
  }),
)
export type StudioDevelopmentQuote = z.infer<typeof StudioDevelopmentQuoteSchema>

// Quotes for generating media with an AI model, at the list price of the model's maker. Only the service
// computes these amounts.

export const MAKER_PRICE_MODE = 'MAKER_USD_LIST_STUDIO_CREDITS'

const whole = () => z.string().regex(/^(?:0|[1-9]\d*)$/)
const positive = () => z.string().regex(/^[1-9]\d*$/)

export const StudioExactFractionSchema = lazySchema(() =>
  z.strictObject({ numerator: whole(), denominator: positive() }),
)
export type StudioExactFraction = z.infer<typeof StudioExactFractionSchema>

export const StudioEstimatedUsageSnapshotSchema = lazySchema(() =>
  z.strictObject({
    kind: z.literal('estimated'),
    source: z.literal('verified-derived'),
    formulaId: z.enum([
      'seedance-2-0-480p-24fps.v1',
      'seedance-2-5-480p-24fps.v1',
      'seedance-2-5-720p-24fps.v1',
      'seedance-2-5-1080p-24fps.v1',
    ]),
    inputVideoPresent: z.boolean(),
    totalMeasuredInputVideoMilliseconds: whole(),
    outputDurationMilliseconds: positive(),
    widthPixels: z.literal([864, 496, 854, 480, 1280, 720, 1920, 1080]),
    heightPixels: z.literal([496, 864, 480, 854, 720, 1280, 1080, 1920]),
    frameRate: z.literal(24),
    formulaEstimatedTokens: StudioExactFractionSchema,
    officialMinimumTokens: positive().nullable(),
    billedEstimatedTokens: StudioExactFractionSchema,
    sourceUrls: z.array(z.url()).length(3),
  }),
)
export type StudioEstimatedUsageSnapshot = z.infer<typeof StudioEstimatedUsageSnapshotSchema>

export const StudioAmountSnapshotSchema = lazySchema(() =>
  z.strictObject({ estimatedCredits: StudioCreditAmountSchema, maxDebitCredits: StudioCreditAmountSchema }),
)
export type StudioAmountSnapshot = z.infer<typeof StudioAmountSnapshotSchema>

export const StudioPaidMakerQuoteSchema = lazySchema(() =>
  z.strictObject({
    ...paidQuoteFields(MAKER_PRICE_MODE),
    priceCardId: StudioIdSchema,
    priceVersion: z.string().min(1).max(256),
    amountSnapshot: StudioAmountSnapshotSchema,
    priceCardSnapshot: StudioPriceCardSchema,
    conversionPolicySnapshot: StudioConversionPolicySchema,
    estimatedUsageSnapshot: StudioEstimatedUsageSnapshotSchema,
  }),
)
export type StudioPaidMakerQuote = z.infer<typeof StudioPaidMakerQuoteSchema>

export const StudioExecutionQuoteSchema = lazySchema(() =>
  z.union([
    StudioDevelopmentQuoteSchema,
    StudioPaidMakerQuoteSchema,
    StudioPaidTopazQuoteSchema,
    StudioPaidBytePlusVodQuoteSchema,
    StudioPaidFalTopazQuoteSchema,
  ]),
)
export type StudioExecutionQuote = z.infer<typeof StudioExecutionQuoteSchema>

// Inputs to request a quote, and then to submit the job with that quote

const PAID_UPSCALE_ROUTES = [
  {
    routeId: TOPAZ_ROUTE_ID,
    priceMode: TOPAZ_PRICE_MODE,
    refusal: 'New Topaz submission requires pinned source and approved paid quote.',
  },
  {
    routeId: 'studio.route.byteplus.vod-enhance.v1',
    priceMode: BYTEPLUS_VOD_PRICE_MODE,
    refusal: 'New BytePlus VOD submission requires pinned source and approved paid quote.',
  },
  {
    routeId: 'studio.route.fal.topaz-video-precision.v1',
    priceMode: FAL_TOPAZ_PRICE_MODE,
    refusal: 'New fal Topaz submission requires pinned source and approved paid quote.',
  },
]

const paidUpscaleRoute = (request: StudioRequestSnapshot) =>
  PAID_UPSCALE_ROUTES.find(({ routeId }) => routeId === request.routeId)

export const StudioQuoteInputSchema = lazySchema(() =>
  z
    .strictObject({ request: StudioRequestSnapshotSchema })
    .refine(
      ({ request }) =>
        request.kind !== 'UPSCALE' || !paidUpscaleRoute(request) || request.source !== undefined,
      { error: 'New paid upscale quote requires pinned source provenance.' },
    ),
)
export type StudioQuoteInput = z.infer<typeof StudioQuoteInputSchema>

export const StudioSubmitInputSchema = lazySchema(() =>
  z
    .strictObject({
      idempotencyKey: StudioIdempotencyKeySchema,
      rerunOfJobId: StudioUuidSchema.optional(),
      request: StudioRequestSnapshotSchema,
      requestHash: StudioSha256Schema,
      quote: StudioExecutionQuoteSchema,
    })
    .superRefine(({ request, quote }, context) => {
      const route = paidUpscaleRoute(request)
      const isPinned = request.kind === 'UPSCALE' && request.source !== undefined
      if (route && !(isPinned && quote.priceMode === route.priceMode)) {
        context.addIssue({ code: 'custom', message: route.refusal })
      }
    }),
)
export type StudioSubmitInput = z.infer<typeof StudioSubmitInputSchema>

export const StudioQuoteResponseSchema = lazySchema(() =>
  z.strictObject({
    request: StudioRequestSnapshotSchema,
    requestHash: StudioSha256Schema,
    quote: StudioExecutionQuoteSchema,
  }),
)
export type StudioQuoteResponse = z.infer<typeof StudioQuoteResponseSchema>

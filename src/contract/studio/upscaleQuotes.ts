import { z } from 'zod'
import { lazySchema } from '../lazySchema'
import {
  StudioTopazModelSchema,
  StudioUpscaleResolutionSchema,
  StudioUpscaleScenarioSchema,
  StudioUpscaleTierSchema,
  type StudioUpscaleTier,
} from './drafts'
import { chargedCredits, decimalText, frameRateBand, frameRateAsFraction } from './prices'
import { CREDITS_PER_USD, paidQuoteFields } from './priceSnapshots'
import { StudioIdSchema, StudioSha256Schema, integerTextUpTo, whenWellFormed } from './values'

// Quotes for upscales at the provider's price. Each quote contains the usage that its price was computed
// from, so that the schema can compute the price again and refuse a wrong one.

const SOURCE_MILLISECONDS_MAX = 30_000
const frameRateText = () => z.string().min(1).max(32)

// Topaz through KIE: priced per second of the source, by upscale factor

export const TOPAZ_PRICE_MODE = 'KIE_PROVIDER_USD_PASS_THROUGH_STUDIO_CREDITS'
export const TOPAZ_PRICE_VERSION = '2026-10-03.v1'

const topazQuote = lazySchema(() =>
  z.strictObject({
    ...paidQuoteFields(TOPAZ_PRICE_MODE),
    pricingPolicySnapshot: z.strictObject({
      schemaVersion: z.literal('studio.topaz-pricing-policy.v1'),
      policyVersion: z.literal(TOPAZ_PRICE_VERSION),
      basis: z.literal('KIE_PROVIDER_USD_PASS_THROUGH'),
      providerModel: z.literal('topaz/video-upscale'),
      currency: z.literal('USD'),
      creditsPerUsd: z.literal(CREDITS_PER_USD),
      usdCentsPerSecond: z.strictObject({ '1': z.literal(4), '2': z.literal(4), '4': z.literal(7) }),
      durationRounding: z.literal('EXACT_MEASURED_MILLISECONDS'),
      sourceUrl: z.literal('https://kie.ai/topaz-video-upscaler'),
      observedAt: z.literal('2026-10-03'),
    }),
    usageSnapshot: z.strictObject({
      schemaVersion: z.literal('studio.topaz-priced-usage.v1'),
      sourceAssetId: StudioIdSchema,
      sourceContentHash: StudioSha256Schema,
      sourceDurationMilliseconds: integerTextUpTo(SOURCE_MILLISECONDS_MAX),
      factor: z.enum(['1', '2', '4']),
      billableSeconds: z.number().min(0.001).max(30),
      usdUpperBound: z.string().regex(/^(?:0|[1-9]\d*)\.\d{2,5}$/),
    }),
  }),
)

function hasTopazPrice(quote: z.infer<typeof topazQuote>): boolean {
  const { markupSnapshot, estimatedCredits, maxDebitCredits, usageSnapshot: usage } = quote
  const centsPerSecond = usage.factor === '4' ? 7n : 4n
  // The price in thousandths of a cent. 100 of these are one credit.
  const price = BigInt(usage.sourceDurationMilliseconds) * centsPerSecond
  const acceptedCredits = [chargedCredits(price, 100n, markupSnapshot)]
  if (!markupSnapshot) acceptedCredits.push(decimalText(price, 2, 0))
  return (
    acceptedCredits.includes(estimatedCredits) &&
    maxDebitCredits === estimatedCredits &&
    usage.billableSeconds === Number(usage.sourceDurationMilliseconds) / 1000 &&
    usage.usdUpperBound === decimalText(price, 5, 2)
  )
}

export const StudioPaidTopazQuoteSchema = lazySchema(() =>
  topazQuote.refine(hasTopazPrice, {
    error: 'Exact approved Topaz pass-through amount is required.',
    ...whenWellFormed,
  }),
)
export type StudioPaidTopazQuote = z.infer<typeof StudioPaidTopazQuoteSchema>

// BytePlus VOD: priced per minute of the output, by tier, resolution and frame rate

export const BYTEPLUS_VOD_PRICE_MODE = 'BYTEPLUS_VOD_USD_LIST_STUDIO_CREDITS'
export const BYTEPLUS_VOD_PRICE_VERSION = '2026-10-08.byteplus-vod.v1'

/** Price of one minute at 720P and up to 30 frames per second, in units of 0.0001 dollars. */
const BASE_RATES: Record<StudioUpscaleTier, number> = { FAST: 1033, STANDARD: 2066, PRO: 20_661 }
const RESOLUTION_FACTORS = { '720P': 1, '1080P': 2, '2K': 4, '4K': 8 }
const FRAME_RATE_FACTORS = { FPS_30: 1, FPS_60: 2, FPS_120: 4 }

const ratesFrom = (base: number) =>
  z.strictObject({
    FPS_30: z.literal(base * FRAME_RATE_FACTORS.FPS_30),
    FPS_60: z.literal(base * FRAME_RATE_FACTORS.FPS_60),
    FPS_120: z.literal(base * FRAME_RATE_FACTORS.FPS_120),
  })

const tierRates = (tier: StudioUpscaleTier) =>
  z.strictObject({
    '720P': ratesFrom(BASE_RATES[tier] * RESOLUTION_FACTORS['720P']),
    '1080P': ratesFrom(BASE_RATES[tier] * RESOLUTION_FACTORS['1080P']),
    '2K': ratesFrom(BASE_RATES[tier] * RESOLUTION_FACTORS['2K']),
    '4K': ratesFrom(BASE_RATES[tier] * RESOLUTION_FACTORS['4K']),
  })

const bytePlusVodQuote = lazySchema(() =>
  z.strictObject({
    ...paidQuoteFields(BYTEPLUS_VOD_PRICE_MODE),
    pricingPolicySnapshot: z.strictObject({
      schemaVersion: z.literal('studio.byteplus-vod-pricing-policy.v1'),
      policyVersion: z.literal(BYTEPLUS_VOD_PRICE_VERSION),
      basis: z.literal('BYTEPLUS_VOD_PUBLIC_USD_PAY_AS_YOU_GO'),
      product: z.literal('BytePlus VOD video enhancement (vCube)'),
      region: z.literal('ap-southeast-1'),
      currency: z.literal('USD'),
      creditsPerUsd: z.literal(CREDITS_PER_USD),
      meter: z.literal('OUTPUT_MINUTES'),
      rateUnit: z.literal('USD_0_0001_PER_OUTPUT_MINUTE'),
      durationRounding: z.literal('EXACT_MEASURED_MILLISECONDS_PRORATED_ASSUMED'),
      creditRounding: z.literal('D108_CEIL_WHOLE_CREDIT'),
      belowMinimumResolution: z.literal('720P'),
      sourceUrl: z.literal('https://docs.byteplus.com/en/docs/byteplus-vod/docs-pay-as-you-go'),
      observedAt: z.literal('2026-10-08'),
      rates: z.strictObject({
        FAST: tierRates('FAST'),
        STANDARD: tierRates('STANDARD'),
        PRO: tierRates('PRO'),
      }),
    }),
    usageSnapshot: z.strictObject({
      schemaVersion: z.literal('studio.byteplus-vod-priced-usage.v1'),
      sourceAssetId: StudioIdSchema,
      sourceContentHash: StudioSha256Schema,
      outputDurationMilliseconds: integerTextUpTo(SOURCE_MILLISECONDS_MAX),
      sourceFrameRate: frameRateText(),
      fpsBand: z.enum(['FPS_30', 'FPS_60', 'FPS_120']),
      tier: StudioUpscaleTierSchema,
      scenario: StudioUpscaleScenarioSchema,
      outputResolution: StudioUpscaleResolutionSchema,
      billedResolution: z.enum(['720P', '1080P', '2K', '4K']),
      usdPerOutputMinute: z.string().regex(/^(?:0|[1-9]\d*)\.\d{4}$/),
      /** In credits, before the markup. */
      exactCredits: z.strictObject({
        numerator: z.string().regex(/^[1-9]\d{0,20}$/),
        denominator: z.literal('600000'),
      }),
    }),
  }),
)

function hasBytePlusVodPrice(quote: z.infer<typeof bytePlusVodQuote>): boolean {
  const { markupSnapshot, estimatedCredits, maxDebitCredits, usageSnapshot: usage } = quote
  const { tier, billedResolution, fpsBand, exactCredits } = usage
  const rate = BigInt(BASE_RATES[tier] * RESOLUTION_FACTORS[billedResolution] * FRAME_RATE_FACTORS[fpsBand])
  const numerator = rate * BigInt(usage.outputDurationMilliseconds)
  return (
    estimatedCredits === chargedCredits(numerator, BigInt(exactCredits.denominator), markupSnapshot) &&
    maxDebitCredits === estimatedCredits &&
    fpsBand === frameRateBand(usage.sourceFrameRate) &&
    billedResolution === usage.outputResolution &&
    exactCredits.numerator === String(numerator) &&
    usage.usdPerOutputMinute === decimalText(rate, 4, 4)
  )
}

export const StudioPaidBytePlusVodQuoteSchema = lazySchema(() =>
  bytePlusVodQuote.refine(hasBytePlusVodPrice, {
    error: 'Exact BytePlus VOD pass-through amount is required.',
    ...whenWellFormed,
  }),
)
export type StudioPaidBytePlusVodQuote = z.infer<typeof StudioPaidBytePlusVodQuoteSchema>

// Topaz through fal: priced per second of the output, with a higher price above 30 frames per second

export const FAL_TOPAZ_PRICE_MODE = 'FAL_TOPAZ_USD_LIST_STUDIO_CREDITS'
export const FAL_TOPAZ_PRICE_VERSION = '2026-10-27.fal-topaz-precision.v1'

const falTopazQuote = lazySchema(() =>
  z.strictObject({
    ...paidQuoteFields(FAL_TOPAZ_PRICE_MODE),
    pricingPolicySnapshot: z.strictObject({
      schemaVersion: z.literal('studio.fal-topaz-pricing-policy.v1'),
      policyVersion: z.literal(FAL_TOPAZ_PRICE_VERSION),
      basis: z.literal('FAL_PUBLISHED_USD_PRICE'),
      endpoint: z.literal('topaz/upscale/video/precision'),
      currency: z.literal('USD'),
      creditsPerUsd: z.literal(CREDITS_PER_USD),
      meter: z.literal('OUTPUT_SECONDS'),
      rateUnit: z.literal('USD_CENTS_PER_OUTPUT_SECOND_AT_30_FPS'),
      usdCentsPerSecond: z.strictObject({ '1080P': z.literal(2), '2K': z.literal(6), '4K': z.literal(6) }),
      frameRateScaling: z.literal('ABOVE_30_FPS_LINEAR'),
      durationRounding: z.literal('EXACT_MEASURED_MILLISECONDS'),
      creditRounding: z.literal('D108_CEIL_WHOLE_CREDIT'),
      sourceUrl: z.literal('https://fal.ai/models/topaz/upscale/video/precision'),
      observedAt: z.literal('2026-10-27'),
    }),
    usageSnapshot: z.strictObject({
      schemaVersion: z.literal('studio.fal-topaz-priced-usage.v1'),
      sourceAssetId: StudioIdSchema,
      sourceContentHash: StudioSha256Schema,
      outputDurationMilliseconds: integerTextUpTo(180_000),
      sourceFrameRate: frameRateText(),
      topazModel: StudioTopazModelSchema,
      outputResolution: StudioUpscaleResolutionSchema,
      factor: z.string().regex(/^[1-4](?:\.\d{1,4})?$/),
      usdCentsPerSecond: z.literal([2, 6]),
      /**
       * The price in credits before the markup. The fraction must not be simplified, for example from 200/100
       * to 2/1.
       */
      exactCredits: z.strictObject({
        numerator: z.string().regex(/^[1-9]\d{0,30}$/),
        denominator: z.string().regex(/^[1-9]\d{0,20}$/),
      }),
    }),
  }),
)

function hasFalTopazPrice(quote: z.infer<typeof falTopazQuote>): boolean {
  const { markupSnapshot, estimatedCredits, maxDebitCredits, usageSnapshot: usage } = quote
  const rate = frameRateAsFraction(usage.sourceFrameRate)
  if (!rate) return false
  const centsPerSecond = usage.outputResolution === '1080P' ? 2 : 6
  const priceAt30 = BigInt(centsPerSecond) * BigInt(usage.outputDurationMilliseconds)
  const scaled = rate.frames > 30n * rate.seconds
  const numerator = scaled ? priceAt30 * rate.frames : priceAt30
  const denominator = scaled ? 100n * 30n * rate.seconds : 100n
  return (
    estimatedCredits === chargedCredits(numerator, denominator, markupSnapshot) &&
    maxDebitCredits === estimatedCredits &&
    usage.usdCentsPerSecond === centsPerSecond &&
    usage.exactCredits.numerator === String(numerator) &&
    usage.exactCredits.denominator === String(denominator)
  )
}

export const StudioPaidFalTopazQuoteSchema = lazySchema(() =>
  falTopazQuote.refine(hasFalTopazPrice, {
    error: 'Exact fal Topaz pass-through amount is required.',
    ...whenWellFormed,
  }),
)
export type StudioPaidFalTopazQuote = z.infer<typeof StudioPaidFalTopazQuoteSchema>

import { z } from 'zod'
import { lazySchema } from '../lazySchema'
import { StudioCreditAmountSchema } from './creditAmount'
import { StudioIdSchema, StudioTimestampSchema } from './values'

const shortText = () => z.string().min(1).max(256)

export const CREDITS_PER_USD = 1000

export const StudioPricePhaseSchema = lazySchema(() => z.enum(['BASE', 'LAUNCH']))
export type StudioPricePhase = z.infer<typeof StudioPricePhaseSchema>

/** The factor by which the provider's price is multiplied, in basis points: 13000 means 30 % more. */
export const StudioPriceMarkupSnapshotSchema = lazySchema(() => {
  const markup = <
    const Mode extends 'STANDARD' | 'SPICY',
    const Phase extends StudioPricePhase,
    const BasisPoints extends number,
  >(
    mode: Mode,
    phase: Phase,
    basisPoints: BasisPoints,
  ) =>
    z.strictObject({
      policyId: z.literal('studio-price-markup'),
      policyVersion: z.literal('2026-11-22.v1'),
      mode: z.literal(mode),
      phase: z.literal(phase),
      basisPoints: z.literal(basisPoints),
    })
  return z.union([
    markup('STANDARD', 'BASE', 13_000),
    markup('STANDARD', 'LAUNCH', 11_500),
    markup('SPICY', 'BASE', 15_000),
    markup('SPICY', 'LAUNCH', 12_500),
  ])
})
export type StudioPriceMarkupSnapshot = z.infer<typeof StudioPriceMarkupSnapshotSchema>

export const paidQuoteFields = <const Mode extends string>(priceMode: Mode) => ({
  markupSnapshot: StudioPriceMarkupSnapshotSchema.optional(),
  priceMode: z.literal(priceMode),
  estimatedCredits: StudioCreditAmountSchema,
  maxDebitCredits: StudioCreditAmountSchema,
  settlementStatus: z.literal('PENDING'),
})

/** The price of one kind of usage: `quantityPerPriceUnit` units cost `usdPerPriceUnit` dollars. */
export const StudioPriceMeterSchema = lazySchema(() =>
  z.strictObject({
    id: StudioIdSchema,
    unit: shortText(),
    quantityPerPriceUnit: shortText(),
    usdPerPriceUnit: shortText(),
  }),
)
export type StudioPriceMeter = z.infer<typeof StudioPriceMeterSchema>

/** The list price of a model, as its maker publishes it. */
export const StudioPriceCardSchema = lazySchema(() =>
  z.strictObject({
    id: StudioIdSchema,
    version: shortText(),
    modelId: shortText(),
    modelVersion: shortText(),
    upstream: shortText(),
    sku: shortText(),
    region: shortText(),
    pricingTier: shortText(),
    currency: z.literal('USD'),
    basis: z.literal('MODEL_MAKER_USD_LIST'),
    sourceUrl: z.url(),
    observedAt: StudioTimestampSchema,
    meters: z.array(StudioPriceMeterSchema).min(1).max(256),
  }),
)
export type StudioPriceCard = z.infer<typeof StudioPriceCardSchema>

export const StudioConversionPolicySchema = lazySchema(() =>
  z.strictObject({
    id: z.literal('studio-usd-face'),
    version: z.literal('D67-v1'),
    currency: z.literal('USD'),
    creditsPerUsd: z.literal(CREDITS_PER_USD),
  }),
)
export type StudioConversionPolicy = z.infer<typeof StudioConversionPolicySchema>

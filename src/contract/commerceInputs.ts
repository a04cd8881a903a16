import { z } from 'zod'
import { OfferUnitSchema } from './envelope'
import { lazySchema } from './lazySchema'

const INTEGER_MAX = 2_147_483_647
const reason = () => z.string().trim().min(1).max(500)

/** The price in coins of one episode, or of a pass for a whole work. */
export const coinOfferInput = lazySchema(() =>
  z.strictObject({
    title: z.string().trim().min(1).max(200),
    unit: OfferUnitSchema,
    coins: z.int().min(1).max(INTEGER_MAX),
    episodeIds: z.array(z.guid()).min(1).max(1000),
    accessDurationDays: z.int().min(1).max(36_500).nullable().default(null),
  }),
)
export type CoinOfferInput = z.input<typeof coinOfferInput>

/**
 * The service saves the offer only if the offer and the work's draft still have the expected versions.
 * Otherwise one editor would overwrite another's changes.
 */
export const studioCoinOfferInput = lazySchema(() =>
  coinOfferInput.extend({
    expectedOfferVersion: z.int().min(0),
    expectedDraftVersion: z.int().min(0),
  }),
)
export type StudioCoinOfferInput = z.input<typeof studioCoinOfferInput>

/**
 * `expectedVersion` and `expectedCoins` are the offer's version and price that the viewer saw. If either has
 * changed since, the service refuses the purchase.
 */
export const purchaseInput = lazySchema(() =>
  z.strictObject({
    ownershipConsentVersion: z.string().max(80).optional(),
    offerId: z.guid(),
    expectedVersion: z.int().min(1),
    expectedCoins: z.int().min(1).max(INTEGER_MAX),
    idempotencyKey: z.guid(),
  }),
)
export type PurchaseInput = z.infer<typeof purchaseInput>

export const simulatedTopUpInput = lazySchema(() =>
  z.strictObject({
    outcome: z.enum(['PAID', 'FAILED', 'CANCELED', 'REFUNDED']),
  }),
)
export type SimulatedTopUpInput = z.infer<typeof simulatedTopUpInput>

export const storePurchaseInput = lazySchema(() =>
  z.strictObject({
    platform: z.enum(['APPLE', 'GOOGLE']),
    idempotencyKey: z.guid(),
    receipt: z.string().min(1).max(16_384),
    productId: z
      .string()
      .regex(/^[A-Za-z0-9._-]{1,255}$/)
      .nullable()
      .default(null),
    mmpContextId: z.guid().nullable().default(null),
    storePrice: z
      .strictObject({
        amountMinor: z.int().min(0).max(1_000_000_000_000),
        currency: z.string().regex(/^[A-Z]{3}$/),
      })
      .nullable()
      .default(null),
  }),
)
export type StorePurchaseInput = z.input<typeof storePurchaseInput>

export const coinReviewResolveInput = lazySchema(() =>
  z.strictObject({
    action: z.enum(['RELEASE', 'CLAWBACK_REMAINING_AND_RELEASE', 'RESTORE_AND_RELEASE']),
    reason: reason(),
  }),
)
export type CoinReviewResolveInput = z.infer<typeof coinReviewResolveInput>

export const adminRefundLookupQuery = lazySchema(() =>
  z.strictObject({
    q: z
      .string()
      .trim()
      .min(1)
      .max(255)
      .regex(/^[A-Za-z0-9._:-]+$/),
  }),
)
export type AdminRefundLookupQuery = z.infer<typeof adminRefundLookupQuery>

export const adminRefundInput = lazySchema(() => z.strictObject({ reason: reason() }))
export type AdminRefundInput = z.infer<typeof adminRefundInput>

export const SuperAdminModeSchema = lazySchema(() =>
  z.object({
    /** True when the signed-in user may switch the mode on. */
    eligible: z.boolean(),
    enabled: z.boolean(),
  }),
)
export type SuperAdminMode = z.infer<typeof SuperAdminModeSchema>

export const SuperAdminModeInputSchema = lazySchema(() => z.strictObject({ enabled: z.boolean() }))
export type SuperAdminModeInput = z.infer<typeof SuperAdminModeInputSchema>

/*
 * The commerce profile is a version number. It says which top-up states and payment modes the client
 * supports.
 */

export const commerceProfileHeaders = lazySchema(() =>
  z
    .strictObject({ 'x-vorda-commerce-profile': z.enum(['1', '2', '3']).optional() })
    .describe(
      'Default 1 preserves legacy top-up states. Profile 2 accepts CANCELED. Profile 3 is required for simulated commerce. A legacy read of CANCELED returns CLIENT_UPGRADE_REQUIRED (409).',
    ),
)

export const cancellationProfileHeaders = lazySchema(() =>
  z
    .strictObject({ 'x-vorda-commerce-profile': z.enum(['2', '3']) })
    .describe('Required: cancellation creates a top-up state unavailable to legacy decoders.'),
)

export const simulationProfileHeaders = lazySchema(() =>
  z
    .strictObject({ 'x-vorda-commerce-profile': z.literal('3') })
    .describe('Required for no-money simulation UI and outcomes.'),
)

export const topUp = lazySchema(() => z.strictObject({ packId: z.guid(), idempotencyKey: z.guid() }))
export type TopUpInput = z.infer<typeof topUp>

const positiveInt32 = () => z.int().min(1).max(INTEGER_MAX)

export const pack = lazySchema(() =>
  z.strictObject({
    code: z
      .string()
      .min(2)
      .max(100)
      .regex(/^[a-z0-9-]+$/),
    coins: positiveInt32(),
    amountMinor: positiveInt32(),
    currency: z.string().regex(/^[A-Z]{3}$/),
  }),
)
export type CoinPackInput = z.infer<typeof pack>

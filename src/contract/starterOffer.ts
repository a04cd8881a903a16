import { z } from 'zod'
import {
  CustomerKeySchema,
  PaymentConfirmInputSchema,
  PaymentFailInputSchema,
  TestClientKeySchema,
} from './cardPayments'
import { lazySchema } from './lazySchema'

/*
 * The starter offer gives new buyers bonus coins with three of the coin packs. Screens show the values from
 * the service's response, not these constants.
 */

export const STARTER_OFFER_CODE = 'STARTER_D203'
export const STARTER_PACK_CODES = Object.freeze(['PACK_490', 'PACK_1470', 'PACK_4970'] as const)
export const STARTER_RECOMMENDED_PACK_CODE = 'PACK_4970'
export const STARTER_WINDOW_HOURS = 24
export const STARTER_GRACE_MINUTES = 15
export const STARTER_BONUS_PERCENT = 50

export function starterBonus(code: string, coins: number, percent: number = STARTER_BONUS_PERCENT): number {
  return STARTER_PACK_CODES.some(pack => pack === code) ? Math.floor((coins * percent) / 100) : 0
}

export const StarterOfferStateSchema = lazySchema(() =>
  z.enum(['INELIGIBLE', 'UNSTARTED', 'ACTIVE', 'USED', 'EXPIRED']),
)
export type StarterOfferState = z.infer<typeof StarterOfferStateSchema>

export const StarterOfferSchema = lazySchema(() =>
  z.object({
    state: StarterOfferStateSchema,
    bonusPercent: z.literal([50, 100]).optional(),
    startedAt: z.string().nullable(),
    endsAt: z.string().nullable(),
    packs: z.array(z.object({ code: z.string(), bonusCoins: z.int().min(0) })),
    recommendedCode: z.string(),
    /** The service's current time, which the app uses to correct a wrong device clock. */
    serverNow: z.string(),
  }),
)
export type StarterOffer = z.infer<typeof StarterOfferSchema>

/** Where the viewer starts the offer: at an episode to rent, or on the top-up screen. */
export const starterOfferStartInput = lazySchema(() =>
  z.union([
    z.strictObject({ episodeId: z.guid() }),
    z.strictObject({ entryPoint: z.literal('COIN_TOP_UP') }),
  ]),
)
export type StarterOfferStartInput = z.infer<typeof starterOfferStartInput>

export const starterOfferQuery = lazySchema(() =>
  z.strictObject({ display: z.literal('bonus-percent').optional() }),
)
export type StarterOfferQuery = z.infer<typeof starterOfferQuery>

/*
 * The web checkout runs in the payment provider's test mode and adds no coins. These schemas refuse a
 * response that says otherwise.
 */

export const COIN_TOSS_PACK_CODES = [
  'PACK_490',
  'PACK_910',
  'PACK_1470',
  'PACK_2520',
  'PACK_3640',
  'PACK_4970',
] as const

export const COIN_TOSS_ORDER_STATUSES = ['PENDING', 'CONFIRMING', 'PAID', 'FAILED', 'CANCELED'] as const

const packCode = () => z.enum(COIN_TOSS_PACK_CODES)

export const CoinTossPackSchema = lazySchema(() =>
  z.strictObject({
    code: packCode(),
    coins: z.int().min(1),
    bonusCoins: z.int().min(0),
    amountKrw: z.int().min(1),
  }),
)
export type CoinTossPack = z.infer<typeof CoinTossPackSchema>

export const CoinTossConfigSchema = lazySchema(() =>
  z.strictObject({
    clientKey: TestClientKeySchema,
    customerKey: CustomerKeySchema,
    providerMode: z.literal('TEST'),
    grantsCoins: z.literal(false),
    packs: z.array(CoinTossPackSchema).min(1).max(6),
    starter: StarterOfferSchema.nullish(),
  }),
)
export type CoinTossConfig = z.infer<typeof CoinTossConfigSchema>

export const CoinTossOrderSchema = lazySchema(() =>
  z.strictObject({
    orderId: z.guid(),
    status: z.enum(COIN_TOSS_ORDER_STATUSES),
    orderName: z.string().min(1).max(100),
    packCode: packCode(),
    coins: z.int().min(1),
    bonusCoins: z.int().min(0).optional(),
    /** True when the bonus comes from the starter offer. */
    starter: z.boolean().optional(),
    amountKrw: z.int().min(1),
    grantsCoins: z.literal(false),
    method: z.string().min(1).max(32).nullable(),
    receiptUrl: z.url().max(2048).nullable(),
    failureCode: z.string().min(1).max(64).nullable(),
    approvedAt: z.iso.datetime({ offset: true }).nullable(),
    createdAt: z.iso.datetime({ offset: true }),
  }),
)
export type CoinTossOrder = z.infer<typeof CoinTossOrderSchema>

export const CoinTossOrderCreateInputSchema = lazySchema(() =>
  z.strictObject({
    packCode: packCode(),
    /** The coins that the screen showed for the pack. */
    coins: z.int().min(1).optional(),
    idempotencyKey: z.string().regex(/^[A-Za-z0-9][A-Za-z0-9._:-]{7,127}$/),
  }),
)
export type CoinTossOrderCreateInput = z.infer<typeof CoinTossOrderCreateInputSchema>

export {
  PaymentConfirmInputSchema as CoinTossConfirmInputSchema,
  PaymentFailInputSchema as CoinTossFailInputSchema,
}

export const coinTossEmptyInput = lazySchema(() => z.strictObject({}))

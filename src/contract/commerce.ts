import { z } from 'zod'
import { RewardLotSchema } from './attendance'
import { AccessModeSchema, OfferUnitSchema, OrderStatusSchema } from './envelope'
import { lazySchema } from './lazySchema'

export const MoneySchema = lazySchema(() =>
  z.object({
    amountMinor: z.int().min(0),
    currency: z.string(),
  }),
)
export type Money = z.infer<typeof MoneySchema>

/** The terms of an offer at the time when it was bought. */
export const PurchaseSnapshotSchema = lazySchema(() =>
  z.object({
    offerId: z.string(),
    offerVersion: z.int().min(0),
    rightsGrantId: z.string(),
    rightsVersion: z.number(),
    termsHash: z.string(),
    unit: OfferUnitSchema,
    price: MoneySchema,
    episodeIds: z.array(z.string()),
    accessDurationDays: z.number().nullable(),
    capturedAt: z.string(),
  }),
)
export type PurchaseSnapshot = z.infer<typeof PurchaseSnapshotSchema>

/** The right to watch one episode. */
export const EntitlementSummarySchema = lazySchema(() =>
  z.object({
    id: z.string(),
    episodeId: z.string(),
    sourceOrderId: z.string(),
    status: z.enum(['ACTIVE', 'SUSPENDED', 'REVOKED']),
    expiresAt: z.string().nullable(),
  }),
)
export type EntitlementSummary = z.infer<typeof EntitlementSummarySchema>

/** An order that is paid with money, not coins. */
export const OrderSchema = lazySchema(() =>
  z.object({
    snapshot: PurchaseSnapshotSchema,
    id: z.string(),
    workId: z.string(),
    workTitle: z.string(),
    offerTitle: z.string(),
    price: MoneySchema,
    status: OrderStatusSchema,
    isTest: z.boolean(),
    createdAt: z.string(),
    episodeIds: z.array(z.string()),
  }),
)
export type Order = z.infer<typeof OrderSchema>

export const CheckoutSchema = lazySchema(() =>
  z.object({
    order: OrderSchema,
    checkoutUrl: z.string().nullable(),
    provider: z.enum(['TEST', 'UNAVAILABLE']),
  }),
)
export type Checkout = z.infer<typeof CheckoutSchema>

/** One change to the balance of reward coins. */
export const CoinRewardEntrySchema = lazySchema(() =>
  z.object({
    id: z.string(),
    kind: z.enum(['REWARD', 'EXPIRY']),
    delta: z.int(),
    balanceAfter: z.int().min(0),
    createdAt: z.string(),
    expiresAt: z.string().optional(),
  }),
)
export type CoinRewardEntry = z.infer<typeof CoinRewardEntrySchema>

export const CoinWalletDtoSchema = lazySchema(() =>
  z.object({
    balance: z.int().min(0),
    /** True while the viewer can't spend coins. */
    frozen: z.boolean(),
    entries: z.array(
      z.object({
        id: z.string(),
        kind: z.enum(['TOPUP', 'PURCHASE', 'THANKS', 'REVERSAL', 'REWARD', 'EXPIRY']),
        delta: z.int(),
        balanceAfter: z.int().min(0),
        createdAt: z.string(),
      }),
    ),
    /** The part of the balance that came from rewards. */
    rewardBalance: z.int().min(0).optional(),
    rewardLots: z.array(RewardLotSchema).optional(),
    rewardEntries: z.array(CoinRewardEntrySchema).optional(),
    rewardTimeZone: z.string().optional(),
  }),
)
export type CoinWallet = z.infer<typeof CoinWalletDtoSchema>

export const CoinPackDtoSchema = lazySchema(() =>
  z.object({
    bonusCoins: z.int().min(0).optional(),
    id: z.string(),
    code: z.string(),
    version: z.int().min(0),
    coins: z.int().min(0),
    amountMinor: z.int().min(0),
    currency: z.string(),
    /** When absent, the pack can't be bought through the phone's app store. */
    storeProductId: z.string().optional(),
  }),
)
export type CoinPack = z.infer<typeof CoinPackDtoSchema>

/** The token that identifies the viewer in purchases from the phone's app store. */
export const StoreAccountDtoSchema = lazySchema(() =>
  z.object({
    appAccountToken: z.guid(),
    providers: z.array(z.enum(['APPLE', 'GOOGLE'])),
  }),
)
export type StoreAccount = z.infer<typeof StoreAccountDtoSchema>

export const CoinTopUpStatusSchema = lazySchema(() => z.enum([...OrderStatusSchema.options, 'CANCELED']))
export type CoinTopUpStatus = z.infer<typeof CoinTopUpStatusSchema>

/** One purchase of coins. */
export const CoinTopUpDtoSchema = lazySchema(() =>
  z.object({
    id: z.string(),
    packId: z.string(),
    coins: z.int().min(0),
    amountMinor: z.int().min(0),
    currency: z.string(),
    /** Null until money was charged. */
    charged: MoneySchema.nullable(),
    status: CoinTopUpStatusSchema,
    checkoutId: z.string(),
    isTest: z.boolean(),
    createdAt: z.string(),
    bonusCoins: z.int().min(0).optional(),
    offer: z.literal('STARTER').nullish(),
  }),
)
export type CoinTopUp = z.infer<typeof CoinTopUpDtoSchema>

/** An offer to rent or buy episodes of a work with coins. */
export const CoinOfferDtoSchema = lazySchema(() =>
  z.object({
    accessMode: AccessModeSchema,
    /** Days within which watching a rental must begin. */
    startWindowDays: z.number().nullable(),
    /** Hours for which a rental can be watched once it has started. */
    watchWindowHours: z.number().nullable(),
    id: z.string(),
    workId: z.string(),
    version: z.int().min(0),
    title: z.string(),
    unit: OfferUnitSchema,
    coins: z.int().min(0),
    episodeIds: z.array(z.string()),
    accessDurationDays: z.number().nullable(),
  }),
)
export type CoinOffer = z.infer<typeof CoinOfferDtoSchema>

export const AvailableCoinOfferSchema = lazySchema(() =>
  CoinOfferDtoSchema.extend({
    available: z.boolean(),
    unavailableReason: z.string().nullable(),
  }),
)
export type AvailableCoinOffer = z.infer<typeof AvailableCoinOfferSchema>

/** What the viewer bought or rented with coins. */
export const CoinPurchaseDtoSchema = lazySchema(() =>
  z.object({
    /** Present when a rental was converted to a permanent purchase. */
    originalAccessMode: z.literal('RENTAL').optional(),
    ownershipConvertedAt: z.iso.datetime().optional(),
    accessMode: AccessModeSchema,
    /**
     * "RENTED": not started yet, must start before `startDeadline`. "ACTIVE": started, ends at `expiresAt`.
     */
    rentalState: z.enum(['OWNED', 'RENTED', 'ACTIVE', 'EXPIRED_UNSTARTED', 'EXPIRED']),
    startDeadline: z.string().nullable(),
    startedAt: z.string().nullable(),
    id: z.string(),
    workId: z.string(),
    workTitle: z.string(),
    title: z.string(),
    coins: z.int().min(0),
    offerId: z.string(),
    offerVersion: z.int().min(0),
    status: OrderStatusSchema,
    episodeIds: z.array(z.string()),
    expiresAt: z.string().nullable(),
    createdAt: z.string(),
    isTest: z.boolean(),
    episodeNumbers: z.array(z.int()).optional(),
  }),
)
export type CoinPurchase = z.infer<typeof CoinPurchaseDtoSchema>

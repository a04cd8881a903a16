import { z } from 'zod'
import { PERIOD_META } from './channelAnalytics'
import { DataModeSchema } from './envelope'
import { lazySchema } from './lazySchema'

const count = () => z.int().min(0)

export const ReportRangeSchema = lazySchema(() => z.enum(['today', 'yesterday', '7d', '30d', '90d']))
export type ReportRange = z.infer<typeof ReportRangeSchema>

/** An amount in dollars with exactly four decimals. It may be negative. */
export const RevenueUsdSchema = lazySchema(() => z.string().regex(/^-?(0|[1-9]\d*)\.\d{4}$/))

const RevenueCoinCountSchema = lazySchema(() => z.object({ count: count(), coins: count() }))

/** `count` is null while `masked` is true. */
const RevenuePayingViewersSchema = lazySchema(() =>
  z.object({ count: count().nullable(), masked: z.boolean() }),
)

/* A channel's revenue, in settled dollars and in the coins that viewers paid. */

export const RevenueAmountSchema = lazySchema(() =>
  z.object({
    confirmedUsd: RevenueUsdSchema,
    estimatedUsd: RevenueUsdSchema.nullable(),
    heldCount: count(),
    excludedCount: count(),
  }),
)
export type RevenueAmount = z.infer<typeof RevenueAmountSchema>

export const RevenueKindAmountSchema = lazySchema(() => RevenueAmountSchema.extend({ count: count() }))
export type RevenueKindAmount = z.infer<typeof RevenueKindAmountSchema>

export const RevenueBreakdownSchema = lazySchema(() =>
  RevenueAmountSchema.extend({
    rental: RevenueKindAmountSchema,
    thanks: RevenueKindAmountSchema,
    post: RevenueKindAmountSchema,
  }),
)
export type RevenueBreakdown = z.infer<typeof RevenueBreakdownSchema>

export const ChannelEarningsSchema = lazySchema(() =>
  z.object({
    currency: z.literal('USD'),
    basis: z.literal('IMMUTABLE_SETTLEMENT'),
    timeBasis: z.literal('EARNED_AT'),
    totals: RevenueBreakdownSchema,
    previous: RevenueBreakdownSchema.extend({ from: z.string(), to: z.string() }),
    lifetime: RevenueBreakdownSchema,
    daily: z.array(RevenueBreakdownSchema.extend({ date: z.string() })),
    works: z.array(RevenueBreakdownSchema.extend({ id: z.string(), title: z.string() })),
    episodes: z
      .array(
        RevenueBreakdownSchema.extend({
          id: z.string(),
          number: z.int().nullable(),
          title: z.string(),
          free: z.boolean(),
        }),
      )
      .nullable(),
    passes: RevenueKindAmountSchema.nullable(),
    recent: z.array(
      z.object({
        sourceRecordId: z.string(),
        at: z.string(),
        kind: z.enum(['RENTAL', 'THANKS', 'POST']),
        workId: z.string().nullable(),
        workTitle: z.string().nullable(),
        episodeId: z.string().nullable(),
        episodeNumber: z.int().nullable(),
        status: z.enum(['CONFIRMED', 'ESTIMATED', 'HELD', 'EXCLUDED', 'REFUNDED']),
        creatorUsd: RevenueUsdSchema.nullable(),
        amount: RevenueAmountSchema,
      }),
    ),
  }),
)
export type ChannelEarnings = z.infer<typeof ChannelEarningsSchema>

export const ChannelRevenueSchema = lazySchema(() =>
  z.object({
    channelId: z.string(),
    workId: z.string().nullable(),
    /** "period" when the request had a `period` instead of a `range`. */
    range: z.union([ReportRangeSchema, z.literal('period')]),
    ...PERIOD_META,
    timezone: z.string(),
    from: z.string(),
    to: z.string(),
    asOf: z.string(),
    dataMode: DataModeSchema,
    settlement: z.literal('DEFERRED'),
    earnings: ChannelEarningsSchema,
    totals: z.object({
      coins: count(),
      rental: RevenueCoinCountSchema,
      thanks: RevenueCoinCountSchema,
      payingViewers: RevenuePayingViewersSchema,
      excluded: z.object({ pending: RevenueCoinCountSchema, refunded: RevenueCoinCountSchema }),
    }),
    previous: z.object({ from: z.string(), to: z.string(), coins: count() }),
    lifetime: z.object({ coins: count() }),
    daily: z.array(z.object({ date: z.string(), rentalCoins: count(), thanksCoins: count() })),
    works: z.array(
      z.object({
        id: z.string(),
        title: z.string(),
        rental: RevenueCoinCountSchema,
        thanks: RevenueCoinCountSchema,
        payingViewers: RevenuePayingViewersSchema,
      }),
    ),
    episodes: z
      .array(
        z.object({
          id: z.string(),
          number: z.int(),
          title: z.string(),
          free: z.boolean(),
          rental: RevenueCoinCountSchema,
          thanks: RevenueCoinCountSchema,
        }),
      )
      .nullable(),
    passes: RevenueCoinCountSchema.nullable(),
    recent: z.array(
      z.object({
        at: z.string(),
        kind: z.enum(['RENTAL', 'THANKS']),
        workId: z.string(),
        workTitle: z.string(),
        episodeNumber: z.int().nullable(),
        episodeCount: count(),
        coins: count(),
        status: z.enum(['PAID', 'PENDING', 'REFUNDED']),
      }),
    ),
    /** The works that the report can be filtered by. */
    workOptions: z.array(z.object({ id: z.string(), title: z.string() })),
  }),
)
export type ChannelRevenue = z.infer<typeof ChannelRevenueSchema>

/* Payments for coin packs as staff see them, with real and test payments listed separately. */

const AdminPaymentTotalsSchema = lazySchema(() =>
  z.object({
    payers: count(),
    paidCount: count(),
    coins: count(),
    charged: z.array(z.object({ currency: z.string(), amountMinor: z.int(), count: count() })),
    chargedUnknown: count(),
    basisUsdMinor: z.int(),
    refunded: RevenueCoinCountSchema,
    held: RevenueCoinCountSchema,
    failed: count(),
  }),
)

const paidAmount = () => z.object({ amountMinor: z.int(), currency: z.string() })

export const AdminPaymentsSchema = lazySchema(() =>
  z.object({
    dataMode: DataModeSchema,
    range: ReportRangeSchema,
    timezone: z.literal('UTC'),
    from: z.string(),
    to: z.string(),
    asOf: z.string(),
    settlement: z.literal('DEFERRED'),
    real: AdminPaymentTotalsSchema,
    test: AdminPaymentTotalsSchema,
    daily: z.array(
      z.object({
        date: z.string(),
        realCount: count(),
        realCoins: count(),
        realBasisUsdMinor: z.int(),
        testCount: count(),
      }),
    ),
    recent: z.array(
      z.object({
        id: z.string(),
        at: z.string(),
        provider: z.string(),
        packCode: z.string(),
        coins: z.int(),
        charged: paidAmount().nullable(),
        basis: paidAmount(),
        status: z.string(),
        test: z.boolean(),
        sandbox: z.boolean(),
      }),
    ),
    works: z.array(
      z.object({
        workId: z.string(),
        title: z.string(),
        channelName: z.string(),
        real: z.object({ rentals: RevenueCoinCountSchema, refunded: RevenueCoinCountSchema }),
        test: RevenueCoinCountSchema,
      }),
    ),
  }),
)
export type AdminPayments = z.infer<typeof AdminPaymentsSchema>

/* How many visitors and sign-ups a channel's promotion links bring. */

export const PromoTargetSchema = lazySchema(() => z.enum(['CHANNEL', 'WORK', 'EPISODE', 'VIDEO']))
export type PromoTarget = z.infer<typeof PromoTargetSchema>

const PromoTotalsSchema = lazySchema(() =>
  z.object({ visitors: count(), signups: count(), watched: count() }),
)

const promoDays = () => z.array(PromoTotalsSchema.extend({ date: z.string() }))
const promoShares = () => z.array(PromoTotalsSchema.extend({ key: z.string() }))

export const PromoPerformanceSchema = lazySchema(() =>
  z.object({
    channelId: z.string(),
    workId: z.string().nullable(),
    days: z.literal([7, 28, 30, 90, 365]),
    timezone: z.string(),
    from: z.string(),
    to: z.string(),
    asOf: z.string(),
    filters: z.object({
      source: z.string().nullable(),
      target: PromoTargetSchema.nullable(),
      episode: z.string().nullable(),
      link: z.string().nullable(),
      landing: z.string().nullable(),
    }),
    totals: PromoTotalsSchema,
    previous: PromoTotalsSchema.extend({ from: z.string(), to: z.string() }),
    daily: promoDays(),
    previousDaily: promoDays(),
    breakdowns: z.object({
      source: promoShares(),
      target: promoShares(),
      episode: promoShares(),
      link: promoShares(),
      landing: promoShares(),
    }),
    links: z.array(
      z.object({
        code: z.string(),
        shortUrl: z.string(),
        source: z.string(),
        target: PromoTargetSchema,
        workId: z.string().nullable(),
        episodeNumber: z.int().nullable(),
        videoTitle: z.string().nullable(),
        createdAt: z.string(),
        archived: z.boolean(),
      }),
    ),
    works: z.array(z.object({ id: z.string(), title: z.string() })),
  }),
)
export type PromoPerformance = z.infer<typeof PromoPerformanceSchema>

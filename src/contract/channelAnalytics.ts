import { z } from 'zod'
import { DataModeSchema, OrderStatusSchema } from './envelope'
import { lazySchema } from './lazySchema'

const count = () => z.int().min(0)

/** Fields that all reports on a period share. */
export const PERIOD_META = {
  period: lazySchema(() => z.string().optional()),
  /** How much time each value in the report covers. */
  granularity: lazySchema(() => z.enum(['day', 'week', 'month']).optional()),
  availableFrom: lazySchema(() => z.string().nullish()),
  /** True when the report can be compared with the period before. */
  comparable: lazySchema(() => z.boolean().optional()),
}

export const CoinActivityTotalsSchema = lazySchema(() =>
  z.record(OrderStatusSchema, z.object({ count: count(), coins: z.string() })),
)
export type CoinActivityTotals = z.infer<typeof CoinActivityTotalsSchema>

export const ChannelViewsSchema = lazySchema(() =>
  z.object({
    total: count(),
    previousTotal: count(),
    viewers: count(),
    /** Views in the app are counted from this date on. */
    appSince: z.string().nullable(),
    byClient: z.object({ web: count(), ios: count(), android: count() }),
    daily: z.array(
      z.object({ date: z.string(), episodes: count(), videos: count(), viewers: count().optional() }),
    ),
  }),
)
export type ChannelViews = z.infer<typeof ChannelViewsSchema>

const itemKind = () => z.enum(['EPISODE', 'CLIP', 'TRAILER', 'SPECIAL'])

export const MostWatchedItemSchema = lazySchema(() =>
  z.object({
    kind: itemKind(),
    id: z.string(),
    workId: z.string(),
    workTitle: z.string(),
    title: z.string(),
    episodeNumber: z.int().nullable(),
    views: count(),
    completionRate: z.number().nullable(),
  }),
)
export type MostWatchedItem = z.infer<typeof MostWatchedItemSchema>

export const SignedInViewingSchema = lazySchema(() =>
  z.object({
    viewers: count(),
    completions: count(),
    basis: z.literal('SIGNED_IN_PROGRESS'),
  }),
)
export type SignedInViewing = z.infer<typeof SignedInViewingSchema>

const audienceFields = () => ({
  channelId: z.string(),
  /** The work that the report is limited to, or null for the whole channel. */
  workId: z.string().nullable(),
  days: z.int().min(1),
  ...PERIOD_META,
  from: z.string(),
  to: z.string(),
  timezone: z.string(),
})

export const ChannelAudienceSchema = lazySchema(() =>
  z.object({
    ...audienceFields(),
    dataMode: DataModeSchema,
    followers: z.number(),
    savedWorks: z.number(),
    newFollowers: count().optional(),
    newSaves: count().optional(),
    fanComments: z.number(),
    accessPurchases: z.number(),
    pageVisits: z.null(),
    episodeViews: z.object({ episodeId: z.guid(), views: count() }).nullish(),
    completedViews: z.null(),
    signedInViewing: SignedInViewingSchema.optional(),
    views: ChannelViewsSchema.optional(),
    mostWatched: z.array(MostWatchedItemSchema).optional(),
    financial: z.object({ access: CoinActivityTotalsSchema, thanks: CoinActivityTotalsSchema }).nullable(),
    settlement: z.literal('DEFERRED'),
    works: z.array(z.object({ id: z.string(), title: z.string() })),
    followsDaily: z.array(z.object({ date: z.string(), follows: count() })).optional(),
    uploads: z
      .array(
        z.object({
          kind: itemKind(),
          id: z.string(),
          workId: z.string(),
          workTitle: z.string(),
          title: z.string(),
          episodeNumber: z.int().nullable(),
          thumbnailUrl: z.string().nullable(),
          publishedAt: z.string(),
          /** True when `publishedAt` is an estimate. */
          estimated: z.boolean().optional(),
        }),
      )
      .optional(),
  }),
)
export type ChannelAudience = z.infer<typeof ChannelAudienceSchema>

const AudienceItemSchema = lazySchema(() => MostWatchedItemSchema.omit({ completionRate: true }))

export const ChannelAudienceProfileSchema = lazySchema(() =>
  z.object({
    ...audienceFields(),
    monthly: z.array(z.object({ date: z.string(), viewers: count() })),
    behavior: z.object({
      new: count(),
      casual: count(),
      regular: count(),
      /** A viewer counts as regular after watching on this many days. */
      regularDays: z.int().min(1),
    }),
    topBySegment: z.object({
      new: z.array(AudienceItemSchema),
      casual: z.array(AudienceItemSchema),
      regular: z.array(AudienceItemSchema),
    }),
    growth: z.array(AudienceItemSchema.extend({ newViewers: count(), returned: count() })),
    hours: z.array(z.object({ dow: z.int().min(0).max(6), hour: z.int().min(0).max(23), views: count() })),
    followerAlerts: z.object({ followers: count(), episodeAlerts: count(), push: count() }),
    followerViews: z.object({ following: count(), other: count() }),
    ages: z.array(z.object({ band: z.string(), viewers: count() })).nullable(),
    agesBase: count(),
    languages: z.array(z.object({ locale: z.string(), viewers: count() })).nullable(),
    signedIn: count(),
  }),
)
export type ChannelAudienceProfile = z.infer<typeof ChannelAudienceProfileSchema>

export const ChannelAchievementsSchema = lazySchema(() =>
  z.object({
    channelId: z.string(),
    asOf: z.string(),
    achievements: z.array(
      z.object({
        id: z.string(),
        metric: z.enum([
          'publish',
          'followers',
          'views',
          'workViews',
          'saves',
          'comments',
          'thanks',
          'revenue',
          'streak',
        ]),
        threshold: z.int().min(1),
        achievedAt: z.string(),
        workId: z.string().nullable(),
        workTitle: z.string().nullable(),
      }),
    ),
    progress: z.array(
      z.object({
        metric: z.enum(['followers', 'views', 'saves', 'comments', 'thanks', 'streak']),
        current: count(),
        /** Null when no further milestone exists. */
        next: z.int().min(1).nullable(),
      }),
    ),
  }),
)
export type ChannelAchievements = z.infer<typeof ChannelAchievementsSchema>

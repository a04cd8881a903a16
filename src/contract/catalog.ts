import { z } from 'zod'
import { SpecialKindSchema, WorkKindSchema } from './envelope'
import { TextLanguageSchema } from './languages'
import { lazySchema } from './lazySchema'
import { CreatorSummarySchema, RailSchema, WorkCardSchema } from './workCards'
import { PublicWorkVideoSchema } from './works'

/** An episode or public video, as shown on the card of a work. */
export const CatalogEpisodeSummarySchema = lazySchema(() =>
  z.object({
    blurredThumbnailUrl: z.string().nullish(),
    adult: z.boolean().optional(),
    ageLocked: z.boolean().optional(),
    id: z.string(),
    /** 0 is the trailer. */
    number: z.int().min(0),
    title: z.string(),
    thumbnailUrl: z.string(),
    durationSeconds: z.number(),
    /** When the episode or video was published. */
    at: z.string(),
  }),
)
export type CatalogEpisodeSummary = z.infer<typeof CatalogEpisodeSummarySchema>

export const CatalogSpecialSummarySchema = lazySchema(() =>
  CatalogEpisodeSummarySchema.omit({ number: true }).extend({ specialKind: SpecialKindSchema }),
)
export type CatalogSpecialSummary = z.infer<typeof CatalogSpecialSummarySchema>

/** `videoId` is present when the item is a public video and not an episode. */
const CatalogVideoSummarySchema = lazySchema(() =>
  CatalogEpisodeSummarySchema.extend({ videoId: z.string().optional() }),
)

/**
 * The first schema that matches is used. So an item with a `number` counts as an episode or public video, and
 * its `specialKind` is dropped.
 */
export const CatalogLatestVideoSchema = lazySchema(() =>
  z.union([CatalogVideoSummarySchema, CatalogSpecialSummarySchema]),
)
export type CatalogLatestVideo = z.infer<typeof CatalogLatestVideoSchema>

export const CatalogCardChannelSchema = lazySchema(() =>
  z.object({
    id: z.string(),
    slug: z.string(),
    name: z.string(),
    imageUrl: z.string().nullish(),
  }),
)
export type CatalogCardChannel = z.infer<typeof CatalogCardChannelSchema>

export const CatalogWorkCardSchema = lazySchema(() =>
  WorkCardSchema.extend({
    channel: CatalogCardChannelSchema,
    latestEpisode: CatalogEpisodeSummarySchema.nullish(),
    nextEpisode: CatalogEpisodeSummarySchema.nullish(),
    recentTrailers: z.array(CatalogVideoSummarySchema).optional(),
    /**
     * Null when the work has no video. When absent, the app picks the newest of `latestEpisode` and
     * `recentTrailers`.
     */
    latestVideo: CatalogLatestVideoSchema.nullish(),
  }),
)
export type CatalogWorkCard = z.infer<typeof CatalogWorkCardSchema>

/** The options of a catalog search, with numbers and booleans already parsed from the URL's text. */
export const CatalogQuerySchema = lazySchema(() =>
  z.object({
    includeHome: z.boolean().optional(),
    query: z.string().optional(),
    kind: WorkKindSchema.optional(),
    genre: z.string().optional(),
    tag: z.string().optional(),
    channelId: z.string().optional(),
    offset: z.number().optional(),
    limit: z.number().optional(),
    sort: z.enum(['latest', 'popular', 'upcoming']).optional(),
  }),
)
export type CatalogQuery = z.infer<typeof CatalogQuerySchema>

export const CatalogRankingSchema = lazySchema(() =>
  z.object({
    period: z.enum(['DAY', 'WEEK']).optional(),
    items: z.array(
      z.object({ rank: z.int().positive(), change: z.int().nullable(), work: CatalogWorkCardSchema }),
    ),
  }),
)
export type CatalogRanking = z.infer<typeof CatalogRankingSchema>

export const CatalogSchema = lazySchema(() =>
  z.object({
    featured: CatalogWorkCardSchema.nullable(),
    hero: z.array(CatalogWorkCardSchema).optional(),
    rails: z.array(RailSchema),
    works: z.array(CatalogWorkCardSchema),
    query: z.string(),
    genres: z.array(z.string()),
    genreCounts: z.record(z.string(), z.int().min(0)).optional(),
    tags: z.array(z.string()).optional(),
    tagCounts: z.record(z.string(), z.int().min(0)).optional(),
    total: z.int().min(0),
    nextOffset: z.number().nullable(),
    /** The slug of the work that the editors recommend. */
    editorPick: z.string().nullish(),
    top10: z.array(CatalogWorkCardSchema).optional(),
    keywordShelves: z
      .array(
        z.object({
          position: z.int().min(1).max(5),
          keyword: z.string(),
          titleKo: z.string(),
          titleEn: z.string(),
        }),
      )
      .optional(),
  }),
)
export type Catalog = z.infer<typeof CatalogSchema>

/** The public page of a channel. */
export const CreatorDetailSchema = lazySchema(() =>
  CreatorSummarySchema.extend({
    works: z.array(WorkCardSchema),
    bannerUrl: z.string().nullable(),
    links: z.array(z.object({ label: z.string(), url: z.string() })),
    followerCount: z.int().min(0),
    episodeCount: z.int().min(0),
    workCount: z.int().min(0),
    canEdit: z.boolean(),
    /** Code that is added to links when the channel is shared. */
    marketingCode: z.string().nullish(),
    featuredWorkId: z.string().nullish(),
  }),
)
export type CreatorDetail = z.infer<typeof CreatorDetailSchema>

/** A channel in the directory of channels. */
export const PublicChannelCardSchema = lazySchema(() =>
  CreatorSummarySchema.pick({
    id: true,
    slug: true,
    name: true,
    bio: true,
    imageUrl: true,
    followed: true,
  }).extend({
    bannerUrl: z.string().nullable(),
    followerCount: z.int().min(0),
    workCount: z.int().min(0),
    episodeCount: z.int().min(0),
  }),
)
export type PublicChannelCard = z.infer<typeof PublicChannelCardSchema>

export const PublicChannelPageSchema = lazySchema(() =>
  z.object({
    items: z.array(PublicChannelCardSchema),
    total: z.int().min(0),
    nextOffset: z.number().nullable(),
  }),
)
export type PublicChannelPage = z.infer<typeof PublicChannelPageSchema>

export const PublicChannelVideoSchema = lazySchema(() =>
  PublicWorkVideoSchema.extend({ workSlug: z.string(), workTitle: z.string() }),
)
export type PublicChannelVideo = z.infer<typeof PublicChannelVideoSchema>

export const PublicChannelVideoPageSchema = lazySchema(() =>
  z.object({ items: z.array(PublicChannelVideoSchema), nextOffset: z.number().nullable() }),
)
export type PublicChannelVideoPage = z.infer<typeof PublicChannelVideoPageSchema>

export const ClipFeedItemSchema = lazySchema(() =>
  PublicWorkVideoSchema.extend({
    textLocales: z.array(TextLanguageSchema).optional(),
    width: z.int().positive(),
    height: z.int().positive(),
    work: z.object({
      excludedCountries: z.array(z.string()).optional(),
      id: z.string(),
      slug: z.string(),
      title: z.string(),
      genres: z.array(z.string()),
      posterUrl: z.string(),
      ageLocked: z.boolean().optional(),
      adultThumbnailBlur: z.boolean().optional(),
      blurredPosterUrl: z.string().nullish(),
      kind: WorkKindSchema.optional(),
      episodeCount: z.int().min(0).optional(),
    }),
    channel: z.object({
      id: z.string(),
      slug: z.string(),
      name: z.string(),
      imageUrl: z.string().nullable(),
      followed: z.boolean(),
    }),
    /** The episode that the clip links to. */
    watch: z.object({ episodeId: z.string(), number: z.int().min(0) }).nullish(),
    /** The special that the clip links to. */
    special: z.object({ videoId: z.string(), title: z.string(), specialKind: SpecialKindSchema }).nullish(),
    /** The comments shown under the clip: those of an episode, or the clip's own. */
    conversation: z
      .discriminatedUnion('kind', [
        z.object({ kind: z.literal('EPISODE'), id: z.string() }),
        z.object({ kind: z.literal('CLIP'), id: z.string() }),
      ])
      .optional(),
    viewCount: z.int().min(0).optional(),
  }),
)
export type ClipFeedItem = z.infer<typeof ClipFeedItemSchema>

export const ClipFeedPageSchema = lazySchema(() =>
  z.object({
    items: z.array(ClipFeedItemSchema),
    nextCursor: z.string().nullable(),
  }),
)
export type ClipFeedPage = z.infer<typeof ClipFeedPageSchema>

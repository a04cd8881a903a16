/*
 * Sets the shapes in which posts of a channel are read, all derived from
 * `PublicChannelPostSchema`. The schemas for the channel's team and for buyers extend it, and each
 * of the three has a page that pairs `items` with `nextOffset`. These objects aren't strict: zod
 * drops unknown keys from the result without an error, so a new field stays invisible to readers
 * until it is added here.
 */
import { z } from 'zod'
import { TextLanguageSchema } from './languages'
import { lazySchema } from './lazySchema'

/**
 * The part of a work that public and purchased posts have in common. Public posts extend it with
 * `excludedCountries`.
 */
const PostWorkSchema = lazySchema(() => z.object({ id: z.string(), slug: z.string(), title: z.string() }))

/**
 * Most fields are optional, so a reader must treat a missing flag or count as unknown or apply its
 * own default; the schema fills in none. Those marked `nullish` may be null as well as missing.
 */
export const PublicChannelPostSchema = lazySchema(() =>
  z.object({
    id: z.string(),
    body: z.string(),
    createdAt: z.string(),
    translationAvailable: z.boolean().optional(),
    sourceLanguage: TextLanguageSchema.optional(),
    displayLanguage: TextLanguageSchema.optional(),
    autoTranslated: z.boolean().optional(),
    translationPending: z.boolean().optional(),
    title: z.string().nullish(),
    bodyHtml: z.string().nullish(),
    /** True when the body is withheld until the viewer buys the post. */
    locked: z.boolean().optional(),
    shareImageUrl: z.string().optional(),
    coverImageUrl: z.string().nullish(),
    workId: z.string().nullish(),
    episodeId: z.string().nullish(),
    episodeNumber: z.int().nullish(),
    coinPrice: z.int().optional(),
    adult: z.boolean().optional(),
    channel: z
      .object({ id: z.string(), handle: z.string(), name: z.string(), imageUrl: z.string().nullable() })
      .optional(),
    work: PostWorkSchema.extend({ excludedCountries: z.array(z.string()).optional() }).nullish(),
    purchased: z.boolean().optional(),
    ageLocked: z.boolean().optional(),
    spoiler: z.boolean().optional(),
    editable: z.boolean().optional(),
    /** The body as the channel's own team sees it. */
    teamBodyHtml: z.string().optional(),
    hidden: z.boolean().optional(),
    likeCount: z.int().min(0).optional(),
    liked: z.boolean().optional(),
    commentCount: z.int().min(0).optional(),
    position: z.int().min(0).optional(),
  }),
)
export type PublicChannelPost = z.infer<typeof PublicChannelPostSchema>

/**
 * `nextOffset` must be sent, even as null. An empty `items` is valid.
 */
export const PublicChannelPostPageSchema = lazySchema(() =>
  z.object({ items: z.array(PublicChannelPostSchema), nextOffset: z.number().nullable() }),
)
export type PublicChannelPostPage = z.infer<typeof PublicChannelPostPageSchema>

/**
 * A purchase costs at least 1 coin, so `coins: 0` fails, while the remaining `balance` may be 0.
 */
export const ChannelPostPurchaseDtoSchema = lazySchema(() =>
  z.object({
    id: z.string(),
    postId: z.string(),
    coins: z.int().positive(),
    balance: z.int().min(0),
    createdAt: z.string(),
  }),
)
export type ChannelPostPurchase = z.infer<typeof ChannelPostPurchaseDtoSchema>

/**
 * The new `work` replaces the one of the base and doesn't merge with it, so `excludedCountries` is
 * dropped from a purchased post when it is parsed.
 */
export const PurchasedPostSchema = lazySchema(() =>
  PublicChannelPostSchema.extend({
    work: PostWorkSchema.nullish(),
    purchasedAt: z.string(),
    paidCoins: z.int().positive(),
    /** True when the viewer bought the post but it can no longer be shown. */
    unavailable: z.boolean().optional(),
  }),
)
export type PurchasedPost = z.infer<typeof PurchasedPostSchema>

export const PurchasedPostPageSchema = lazySchema(() =>
  z.object({ items: z.array(PurchasedPostSchema), nextOffset: z.number().nullable() }),
)
export type PurchasedPostPage = z.infer<typeof PurchasedPostPageSchema>

/** A post as the channel's own team sees it. */
export const ChannelPostSchema = lazySchema(() =>
  PublicChannelPostSchema.extend({
    archivedAt: z.string().nullable(),
    visible: z.boolean().optional(),
    draft: z.literal(true).optional(),
  }),
)
export type ChannelPost = z.infer<typeof ChannelPostSchema>

export const ChannelPostPageSchema = lazySchema(() =>
  z.object({ items: z.array(ChannelPostSchema), nextOffset: z.number().nullable() }),
)
export type ChannelPostPage = z.infer<typeof ChannelPostPageSchema>

/**
 * `postIds` keeps the order in which it is sent. Duplicates and an empty list pass this schema.
 * `episodeId` can't be left out; null must be explicit.
 */
export const ChannelPostOrderSchema = lazySchema(() =>
  z.object({
    /** Null for the posts of the work itself. */
    episodeId: z.string().nullable(),
    postIds: z.array(z.string()),
  }),
)
export type ChannelPostOrder = z.infer<typeof ChannelPostOrderSchema>

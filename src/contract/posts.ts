import { z } from 'zod'
import { COMMENT_TRANSLATION_ITEM_STATES } from './communityInputs'
import { TEXT_LANGUAGES, TextLanguageSchema, UiLocaleSchema } from './languages'
import { lazySchema } from './lazySchema'

const PostWorkSchema = lazySchema(() => z.object({ id: z.string(), slug: z.string(), title: z.string() }))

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
    /** The body is withheld until the post is bought. */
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

export const PublicChannelPostPageSchema = lazySchema(() =>
  z.object({ items: z.array(PublicChannelPostSchema), nextOffset: z.number().nullable() }),
)
export type PublicChannelPostPage = z.infer<typeof PublicChannelPostPageSchema>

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

export const PurchasedPostSchema = lazySchema(() =>
  PublicChannelPostSchema.extend({
    work: PostWorkSchema.nullish(),
    purchasedAt: z.string(),
    paidCoins: z.int().positive(),
    /** The post was bought but can no longer be shown. */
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

export const ChannelPostOrderSchema = lazySchema(() =>
  z.object({
    /** Null for the posts of the work itself. */
    episodeId: z.string().nullable(),
    postIds: z.array(z.string()),
  }),
)
export type ChannelPostOrder = z.infer<typeof ChannelPostOrderSchema>

export const CommentTranslationDtoSchema = lazySchema(() =>
  z.object({
    language: UiLocaleSchema,
    status: z.enum(['READY', 'SAME_LANGUAGE']),
    sourceLanguage: z.enum([...TEXT_LANGUAGES, 'other']).nullable(),
    text: z.string().nullable(),
  }),
)
export type CommentTranslation = z.infer<typeof CommentTranslationDtoSchema>

export const CommentTranslationSettingsSchema = lazySchema(() =>
  z.object({
    available: z.boolean(),
    /** Null when the viewer has not chosen. */
    enabled: z.boolean().nullable(),
  }),
)
export type CommentTranslationSettings = z.infer<typeof CommentTranslationSettingsSchema>

export const CommentTranslationResultSchema = lazySchema(() =>
  z.object({
    items: z.array(
      z.object({
        id: z.string(),
        state: z.enum(COMMENT_TRANSLATION_ITEM_STATES),
        translation: CommentTranslationDtoSchema.optional(),
      }),
    ),
  }),
)
export type CommentTranslationResult = z.infer<typeof CommentTranslationResultSchema>

export const CommunityCommentDtoSchema = lazySchema(() =>
  z.object({
    id: z.string(),
    episodeId: z.string().nullable(),
    videoId: z.string().nullish(),
    postId: z.string().optional(),
    parentId: z.string().nullable(),
    /** Set when the comment was written in the name of the channel. */
    creatorId: z.string().nullable(),
    author: z.object({
      id: z.string(),
      name: z.string(),
      deleted: z.boolean().optional(),
      imageUrl: z.string().nullish(),
    }),
    channel: z.object({ name: z.string(), imageUrl: z.string().nullable() }).nullish(),
    /** Null when the text is withheld. */
    body: z.string().nullable(),
    state: z.enum(['PUBLIC', 'HIDDEN', 'DELETED']),
    spoiler: z.boolean(),
    spoilerHidden: z.boolean(),
    version: z.int().min(0),
    createdAt: z.string(),
    updatedAt: z.string(),
    liked: z.boolean(),
    likeCount: z.int().min(0),
    replyCount: z.int().min(0),
    creatorHeart: z.boolean(),
    isOwn: z.boolean(),
    myReport: z.object({ status: z.enum(['OPEN', 'RESOLVED', 'DISMISSED']) }).nullish(),
    thanksCoins: z.number().nullable(),
    /** The scene that the comment points at. */
    anchor: z
      .object({ mediaVersionId: z.string(), offsetSeconds: z.number(), available: z.boolean() })
      .nullable(),
    bodyLanguage: z.enum(['ko', 'ja', 'en', 'pt', 'es', 'zh', 'NONE']).nullish(),
    translationTarget: z.boolean().optional(),
    translation: CommentTranslationDtoSchema.nullish(),
  }),
)
export type CommunityComment = z.infer<typeof CommunityCommentDtoSchema>

import { z } from 'zod'
import { COMMENT_TRANSLATION_ITEM_STATES } from './communityInputs'
import { TEXT_LANGUAGES, UiLocaleSchema } from './languages'
import { lazySchema } from './lazySchema'

const count = () => z.int().min(0)
const videoKind = () => z.enum(['CLIP', 'TRAILER', 'SPECIAL'])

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
    /** Null until the viewer has turned automatic translation on or off. */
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
    /** Null when the comment was deleted or its text is hidden from the viewer. */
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
    /** The position in the video that the comment refers to. */
    anchor: z
      .object({ mediaVersionId: z.string(), offsetSeconds: z.number(), available: z.boolean() })
      .nullable(),
    bodyLanguage: z.enum(['ko', 'ja', 'en', 'pt', 'es', 'zh', 'NONE']).nullish(),
    translationTarget: z.boolean().optional(),
    translation: CommentTranslationDtoSchema.nullish(),
  }),
)
export type CommunityComment = z.infer<typeof CommunityCommentDtoSchema>

export const reaction = lazySchema(() => z.strictObject({ liked: z.boolean() }))
export type ReactionInput = z.infer<typeof reaction>

export const reactionResult = lazySchema(() => reaction.extend({ likeCount: count() }))
export type ReactionResult = z.infer<typeof reactionResult>

export const heart = lazySchema(() => z.strictObject({ hearted: z.boolean() }))
export type HeartInput = z.infer<typeof heart>

export const heartResult = lazySchema(() => z.object({ creatorHeart: z.boolean() }))
export type HeartResult = z.infer<typeof heartResult>

export const commentPage = lazySchema(() =>
  z.object({
    items: z.array(CommunityCommentDtoSchema),
    /** Number of comments in the whole list, not only on this page. */
    total: count(),
    nextOffset: count().nullable(),
    writeAccess: z.enum(['ALLOWED', 'PURCHASE_REQUIRED']).optional(),
    translationSettings: CommentTranslationSettingsSchema.optional(),
  }),
)
export type CommentPage = z.infer<typeof commentPage>

export const workCommentPage = lazySchema(() =>
  commentPage.extend({
    /** The episodes, videos and posts that the comments belong to, with the number of comments on each. */
    sources: z.array(
      z.object({
        episodeId: z.guid().nullable(),
        videoId: z.guid().nullable(),
        videoKind: videoKind().nullable(),
        postId: z.guid().optional(),
        count: count(),
      }),
    ),
  }),
)
export type WorkCommentPage = z.infer<typeof workCommentPage>

export const deleted = lazySchema(() => z.object({ id: z.string(), state: z.literal('DELETED') }))
export type DeletedComment = z.infer<typeof deleted>

/** The position in an episode or video that a comment refers to. */
export const anchor = lazySchema(() =>
  z
    .object({
      episodeId: z.string().nullable(),
      videoId: z.string().nullable(),
      mediaVersionId: z.string(),
      offsetSeconds: z.number().min(0),
    })
    .refine(
      ({ episodeId, videoId }) => (episodeId === null) !== (videoId === null),
      'Exactly one of episodeId and videoId',
    ),
)
export type CommentAnchor = z.infer<typeof anchor>

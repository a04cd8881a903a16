import { z } from 'zod'
import { CatalogWorkCardSchema } from './catalog'
import { SpecialKindSchema } from './envelope'
import { lazySchema } from './lazySchema'

/** A reply to the viewer's comment on an episode. */
export const NotificationReplySchema = lazySchema(() =>
  z.object({
    id: z.string(),
    author: z.string(),
    fromCreator: z.boolean(),
    excerpt: z.string(),
    workTitle: z.string(),
    episodeId: z.string(),
    episodeNumber: z.int().positive(),
    createdAt: z.string(),
  }),
)
export type NotificationReply = z.infer<typeof NotificationReplySchema>

export const NotificationSpecialReplySchema = lazySchema(() =>
  NotificationReplySchema.omit({ episodeNumber: true }).extend({
    specialKind: SpecialKindSchema,
    episodeTitle: z.string(),
  }),
)
export type NotificationSpecialReply = z.infer<typeof NotificationSpecialReplySchema>

/** A reply by the support staff in one of the viewer's cases. */
export const NotificationSupportReplySchema = lazySchema(() =>
  z.object({
    id: z.string(),
    caseId: z.string(),
    subject: z.string(),
    createdAt: z.string(),
  }),
)
export type NotificationSupportReply = z.infer<typeof NotificationSupportReplySchema>

/** A new post of a channel about one of its works. */
export const NotificationPostSchema = lazySchema(() =>
  z.object({
    id: z.string(),
    title: z.string(),
    createdAt: z.string(),
    adult: z.boolean(),
    work: z.object({ id: z.string(), slug: z.string(), title: z.string() }),
    channel: z.object({ id: z.string(), name: z.string(), imageUrl: z.string().nullish() }),
  }),
)
export type NotificationPost = z.infer<typeof NotificationPostSchema>

export const NotificationChannelPostSchema = lazySchema(() => NotificationPostSchema.omit({ work: true }))
export type NotificationChannelPost = z.infer<typeof NotificationChannelPostSchema>

/** A comment on a work of the viewer's own channel. */
export const NotificationWorkCommentSchema = lazySchema(() =>
  z.object({
    id: z.string(),
    workTitle: z.string(),
    episodeId: z.string(),
    /** Null for a special, which has no number. */
    episodeNumber: z.int().min(0).nullable(),
    specialKind: SpecialKindSchema.nullable(),
    episodeTitle: z.string(),
    excerpt: z.string(),
    thumbnailUrl: z.string(),
    createdAt: z.string(),
  }),
)
export type NotificationWorkComment = z.infer<typeof NotificationWorkCommentSchema>

/**
 * Tells a channel's team that a submitted work has passed its review, or that scheduled episodes were
 * released.
 */
export const NotificationChannelNoticeSchema = lazySchema(() =>
  z.object({
    id: z.string(),
    kind: z.enum(['REVIEW_APPROVED', 'SCHEDULED_RELEASE']),
    channelId: z.string(),
    workId: z.string(),
    workSlug: z.string(),
    workTitle: z.string(),
    episodeId: z.string().nullable(),
    outcome: z.enum(['PUBLISHED', 'SCHEDULED', 'READY']).nullable(),
    /** Null for a special, which has no number. */
    episodeNumber: z.int().min(0).nullable(),
    specialKind: SpecialKindSchema.nullable(),
    episodeTitle: z.string(),
    /** Number of episodes that were published. */
    count: z.int().positive(),
    thumbnailUrl: z.string(),
    createdAt: z.string(),
  }),
)
export type NotificationChannelNotice = z.infer<typeof NotificationChannelNoticeSchema>

export const NotificationsSchema = lazySchema(() =>
  z.object({
    releases: z.array(CatalogWorkCardSchema),
    replies: z.array(NotificationReplySchema),
    specialReplies: z.array(NotificationSpecialReplySchema).optional(),
    support: z.array(NotificationSupportReplySchema).optional(),
    posts: z.array(NotificationPostSchema).optional(),
    channelPosts: z.array(NotificationChannelPostSchema).optional(),
    workComments: z.array(NotificationWorkCommentSchema).optional(),
    channelNotices: z.array(NotificationChannelNoticeSchema).optional(),
  }),
)
export type Notifications = z.infer<typeof NotificationsSchema>

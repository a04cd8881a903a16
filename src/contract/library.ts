import { z } from 'zod'
import { CatalogCardChannelSchema, CatalogWorkCardSchema, PublicChannelCardSchema } from './catalog'
import { EntitlementSummarySchema, OrderSchema } from './commerce'
import {
  DataModeSchema,
  LocaleSchema,
  OrderStatusSchema,
  SpecialKindSchema,
  SupportCategorySchema,
  SupportStatusSchema,
} from './envelope'
import { lazySchema } from './lazySchema'
import { WorkCardSchema } from './workCards'

/** A line without control characters, trimmed. */
const deviceText = () =>
  z
    .string()
    .trim()
    .min(1)
    .max(128)
    .regex(/^[\u0020-\u007e\u0080-\uffff]+$/)

export const LibrarySchema = lazySchema(() =>
  z.object({
    entitlements: z.array(EntitlementSummarySchema),
    saved: z.array(WorkCardSchema),
    continueWatching: z.array(WorkCardSchema),
    owned: z.array(WorkCardSchema),
    orders: z.array(OrderSchema),
  }),
)
export type Library = z.infer<typeof LibrarySchema>

export const LibraryItemSchema = lazySchema(() =>
  z.discriminatedUnion('kind', [
    z.object({ id: z.string(), kind: z.literal('saved'), work: WorkCardSchema }),
    z.object({ id: z.string(), kind: z.literal('following'), channel: PublicChannelCardSchema }),
    z.object({
      id: z.string(),
      kind: z.literal('continue'),
      work: WorkCardSchema,
      channel: CatalogCardChannelSchema.optional(),
      episodeId: z.string(),
      episodeTitle: z.string(),
      /** Null for a special. */
      episodeNumber: z.number().nullable(),
      specialKind: SpecialKindSchema.optional(),
      seconds: z.number(),
      durationSeconds: z.number(),
      episodeThumbnailUrl: z.string().optional(),
    }),
  ]),
)
export type LibraryItem = z.infer<typeof LibraryItemSchema>

export const LibraryPageSchema = lazySchema(() =>
  z.object({
    items: z.array(LibraryItemSchema),
    total: z.int().min(0),
    nextOffset: z.number().nullable(),
  }),
)
export type LibraryPage = z.infer<typeof LibraryPageSchema>

/** One spending or payment of the viewer. */
export const LibraryActivitySchema = lazySchema(() =>
  z.object({
    id: z.string(),
    kind: z.enum(['EPISODE', 'WORK_PASS', 'THANKS', 'LEGACY']),
    title: z.string(),
    workTitle: z.string(),
    coins: z.number().nullable(),
    amountMinor: z.number().nullable(),
    currency: z.string().nullable(),
    status: OrderStatusSchema,
    episodeCount: z.int().min(0),
    createdAt: z.string(),
    isTest: z.boolean(),
    episodeNumbers: z.array(z.int()).optional(),
  }),
)
export type LibraryActivity = z.infer<typeof LibraryActivitySchema>

export const LibraryActivityPageSchema = lazySchema(() =>
  z.object({
    items: z.array(LibraryActivitySchema),
    total: z.int().min(0),
    nextOffset: z.number().nullable(),
  }),
)
export type LibraryActivityPage = z.infer<typeof LibraryActivityPageSchema>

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

/** An answer in one of the viewer's support cases. */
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
    /** Null for a special. */
    episodeNumber: z.int().min(0).nullable(),
    specialKind: SpecialKindSchema.nullable(),
    episodeTitle: z.string(),
    excerpt: z.string(),
    thumbnailUrl: z.string(),
    createdAt: z.string(),
  }),
)
export type NotificationWorkComment = z.infer<typeof NotificationWorkCommentSchema>

/** A notice to a channel's team. */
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
    /** Null for a special. */
    episodeNumber: z.int().min(0).nullable(),
    specialKind: SpecialKindSchema.nullable(),
    episodeTitle: z.string(),
    /** How many episodes went live. */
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

export const SupportMessageSchema = lazySchema(() =>
  z.object({
    id: z.string(),
    author: z.enum(['CUSTOMER', 'STAFF', 'KB']),
    body: z.string(),
    createdAt: z.string(),
    kbArticleId: z.string().nullable(),
  }),
)
export type SupportMessage = z.infer<typeof SupportMessageSchema>

export const SupportCaseSchema = lazySchema(() =>
  z.object({
    id: z.string(),
    subject: z.string(),
    category: SupportCategorySchema,
    status: SupportStatusSchema,
    orderId: z.string().nullable(),
    messages: z.array(SupportMessageSchema),
    createdAt: z.string(),
    updatedAt: z.string(),
  }),
)
export type SupportCase = z.infer<typeof SupportCaseSchema>

/** A new support case as plain values; what is sent has limits as well. */
export const SupportInputSchema = lazySchema(() =>
  z.object({
    subject: z.string(),
    category: SupportCategorySchema,
    message: z.string(),
    orderId: z.string().optional(),
    kbArticleId: z.string().optional(),
    timeZone: z.string().optional(),
    diagnostics: SupportDiagnosticsSchema.optional(),
    signalOnly: z.boolean().optional(),
  }),
)
export type SupportInput = z.infer<typeof SupportInputSchema>

/** A help article. */
export const KnowledgeArticleSchema = lazySchema(() =>
  z.object({
    category: z.enum(['GENERAL', 'PLAYBACK']),
    policyVersion: z.string(),
    effectiveFrom: z.string(),
    effectiveUntil: z.string().nullable(),
    dataMode: DataModeSchema,
    id: z.string(),
    title: z.string(),
    body: z.string(),
    locale: LocaleSchema,
    version: z.int().min(0),
  }),
)
export type KnowledgeArticle = z.infer<typeof KnowledgeArticleSchema>

export const SupportInboxSchema = lazySchema(() =>
  z.object({ cases: z.array(SupportCaseSchema), articles: z.array(KnowledgeArticleSchema) }),
)
export type SupportInbox = z.infer<typeof SupportInboxSchema>

/** The facts about the phone and the build that a support case carries, and nothing else. */
export const SupportDiagnosticsSchema = lazySchema(() =>
  z.strictObject({
    platform: z.enum(['ios', 'android']),
    appVersion: deviceText().nullable(),
    buildVersion: deviceText().nullable(),
    runtimeVersion: deviceText().nullable(),
    updateId: z.guid().nullable(),
    /** The app runs the code that it was installed with. */
    isEmbeddedLaunch: z.boolean().nullable(),
    modelName: deviceText().nullable(),
    osVersion: deviceText().nullable(),
  }),
)
export type SupportDiagnostics = z.infer<typeof SupportDiagnosticsSchema>

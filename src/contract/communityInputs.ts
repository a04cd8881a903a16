import { z } from 'zod'
import { settings } from '@/settings'
import { CORE_UI_LOCALES, UiLocaleSchema } from './languages'
import { lazySchema } from './lazySchema'

/* Input types use `z.input`, so that callers may leave out fields that have a default value. */

/** Text that users write: trimmed, and without control characters other than tabs and line breaks. */
export const writtenTextSchema = (shortest: number, longest: number) =>
  z
    .string()
    .trim()
    .min(shortest)
    .max(longest)
    .refine(text => !/[^\t\n\r -~\u0080-\uffff]/.test(text))

/** A key that is stored on a guest's device, so that the service recognizes the guest. */
export const guestKeySchema = () =>
  z
    .string()
    .min(16)
    .max(128)
    .regex(/^[a-zA-Z0-9_-]+$/)

const commentIds = (max: number) => z.array(z.guid()).max(max).default([])

export const commentInput = lazySchema(() =>
  z.strictObject({
    body: writtenTextSchema(1, 2000),
    spoiler: z.boolean().default(false),
    /** The comment that this one replies to. */
    parentId: z.guid().nullable().default(null),
  }),
)
export type CommentInput = z.input<typeof commentInput>

/** The position in a video that a comment refers to. */
export const communityAnchorInput = lazySchema(() =>
  z.strictObject({
    mediaVersionId: z.guid(),
    offsetSeconds: z.number().min(0).max(86_400),
  }),
)
export type CommunityAnchor = z.infer<typeof communityAnchorInput>

export const createCommentInput = lazySchema(() =>
  commentInput.extend({
    idempotencyKey: z.guid(),
    asCreator: z.boolean().default(false),
    anchor: communityAnchorInput.nullable().default(null),
  }),
)
export type CreateCommentInput = z.input<typeof createCommentInput>

export const editCommentInput = lazySchema(() =>
  z.strictObject({
    body: commentInput.shape.body,
    spoiler: z.boolean(),
    /** The comment's version before the edit. */
    expectedVersion: z.int().min(1),
  }),
)
export type EditCommentInput = z.infer<typeof editCommentInput>

export const moderationInput = lazySchema(() =>
  z.strictObject({
    hidden: z.boolean(),
    scope: z.enum(['CHANNEL', 'STAFF']),
    reason: commentInput.shape.body,
  }),
)
export type ModerationInput = z.infer<typeof moderationInput>

export const reportInput = lazySchema(() =>
  z.strictObject({
    reason: z.enum(['SPAM', 'HARASSMENT', 'SPOILER', 'ILLEGAL', 'OTHER']),
    details: writtenTextSchema(0, 2000).default(''),
  }),
)
export type ReportInput = z.input<typeof reportInput>

export const channelCommentBlock = lazySchema(() => z.strictObject({ blocked: z.literal(true) }))
export type ChannelCommentBlock = z.infer<typeof channelCommentBlock>

export const resolveReportInput = lazySchema(() =>
  z.strictObject({
    status: z.enum(['RESOLVED', 'DISMISSED']),
    note: commentInput.shape.body,
  }),
)
export type ResolveReportInput = z.infer<typeof resolveReportInput>

export const reportInspectionInput = lazySchema(() => z.strictObject({ reveal: z.boolean().default(false) }))
export type ReportInspectionInput = z.input<typeof reportInspectionInput>

/** The hidden comments that the viewer asked to see. */
export const revealInput = lazySchema(() => z.strictObject({ revealIds: commentIds(50) }))
export type RevealInput = z.input<typeof revealInput>

/* Queries for lists of comments and reports, with numbers and lists already parsed from the URL's text. */

export const commentQuery = lazySchema(() =>
  z.strictObject({
    sort: z.enum(['TOP', 'NEWEST']).default('NEWEST'),
    limit: z.int().min(1).max(50).default(20),
    offset: z.int().min(0).max(100_000).default(0),
    parentId: z.guid().nullable().default(null),
    revealIds: commentIds(50),
  }),
)
export type CommentQuery = z.input<typeof commentQuery>

export const channelCommentQuery = lazySchema(() =>
  commentQuery.extend({
    visibility: z.enum(['PUBLIC', 'HIDDEN']).default('PUBLIC'),
    response: z.enum(['ALL', 'UNANSWERED']).default('ALL'),
  }),
)
export type ChannelCommentQuery = z.input<typeof channelCommentQuery>

export const reportQuery = lazySchema(() =>
  z.strictObject({
    status: z.enum(['OPEN', 'RESOLVED', 'DISMISSED']).default('OPEN'),
    limit: z.int().min(1).max(50).default(20),
    offset: z.int().min(0).max(100_000).default(0),
  }),
)
export type ReportQuery = z.input<typeof reportQuery>

export const blockQuery = lazySchema(() => reportQuery.omit({ status: true }))
export type BlockQuery = z.input<typeof blockQuery>

/* Machine translation of comments. */

const translationItems = () =>
  z
    .array(z.strictObject({ id: z.guid(), version: z.int().min(1) }))
    .min(1)
    .max(20)

/**
 * `enabled` is the viewer's setting to translate all comments. While it is off, a request may contain only
 * one comment.
 */
export const commentTranslationDemandInput = lazySchema(() =>
  z
    .strictObject({
      language: UiLocaleSchema,
      enabled: z.boolean(),
      viewerKey: guestKeySchema().optional(),
      channelId: z.guid().optional(),
      revealIds: commentIds(40),
      items: translationItems(),
    })
    .refine(({ enabled, items }) => enabled || items.length === 1, { path: ['items'] })
    .refine(({ items }) => new Set(items.map(item => item.id)).size === items.length, { path: ['items'] }),
)
export type CommentTranslationDemandInput = z.input<typeof commentTranslationDemandInput>

export const commentTranslationStatusQuery = lazySchema(() =>
  z.strictObject({
    language: UiLocaleSchema,
    channelId: z.guid().optional(),
    revealIds: commentIds(40),
    items: translationItems(),
  }),
)
export type CommentTranslationStatusQuery = z.input<typeof commentTranslationStatusQuery>

export const commentTranslationPreferenceInput = lazySchema(() => z.strictObject({ enabled: z.boolean() }))
export type CommentTranslationPreferenceInput = z.infer<typeof commentTranslationPreferenceInput>

export const COMMENT_TRANSLATION_ITEM_STATES = [
  'READY',
  'SAME_LANGUAGE',
  'PENDING',
  'NOT_TARGET',
  'STALE',
  'NOT_VISIBLE',
  'LIMITED',
  'UNAVAILABLE',
  'FAILED',
  'NONE',
] as const

/* Channels and the terms that their creators agree to. */

/** Handles that could be mistaken for pages of the service. */
export const RESERVED_CHANNEL_HANDLES = [
  'api',
  'admin',
  'studio',
  'account',
  'login',
  'signup',
  'wallet',
  'vorda',
  'support',
  'watch',
  'channel',
  'work',
  'browse',
  'search',
  'library',
  'legal',
] as const

const PRIVATE_HOST = /^localhost$|\.localhost$|\.local$|:|^\d+\.\d+\.\d+\.\d+$/

/** Returns the normalised URL of a public https website, or null for any other text. */
function publicLink(text: string): string | null {
  try {
    const { protocol, username, password, port, hostname, href } = new URL(text)
    const isAccepted =
      protocol === 'https:' && !username && !password && !port && !PRIVATE_HOST.test(hostname)
    return isAccepted ? href : null
  } catch {
    return null // not an absolute URL
  }
}

const channelLink = () =>
  z
    .string()
    .trim()
    .max(2048)
    .transform((text, context) => {
      const link = publicLink(text)
      if (link !== null) return link
      context.addIssue({ code: 'custom', message: 'HTTPS_LINK_REQUIRED' })
      return z.NEVER
    })

const channelLinks = () =>
  z
    .array(z.strictObject({ label: writtenTextSchema(1, 40), url: channelLink() }))
    .max(5)
    .superRefine((links, context) => {
      const seenUrls = new Set<string>()
      for (const [index, { url }] of links.entries()) {
        if (seenUrls.has(url))
          context.addIssue({ code: 'custom', message: 'DUPLICATE_LINK', path: [index, 'url'] })
        seenUrls.add(url)
      }
    })

export const channelTranslationsInput = lazySchema(() =>
  z.partialRecord(
    z.enum(CORE_UI_LOCALES),
    z.strictObject({ name: z.string().trim().max(100), bio: z.string().trim().max(2000) }).optional(),
  ),
)
export type ChannelTranslationsInput = z.infer<typeof channelTranslationsInput>

export const channelInput = lazySchema(() =>
  z.strictObject({
    handle: z
      .string()
      .trim()
      .toLowerCase()
      .min(2)
      .max(60)
      .regex(/^[a-z0-9]+(?:[-_][a-z0-9]+)*$/)
      .refine(
        handle => !RESERVED_CHANNEL_HANDLES.some(reserved => reserved === handle),
        'CHANNEL_HANDLE_TAKEN',
      ),
    name: writtenTextSchema(1, 100),
    translations: channelTranslationsInput.optional(),
    autoTranslatePosts: z.boolean().optional(),
    autoTranslateMetadata: z.boolean().optional(),
    reviewAutoMetadataTranslations: z.boolean().optional(),
    /** The language that the name and the biography are written in. */
    metadataSourceLanguage: z.enum(CORE_UI_LOCALES).optional(),
    bio: writtenTextSchema(0, 2000).default(''),
    links: channelLinks().default([]),
  }),
)
export type ChannelInput = z.input<typeof channelInput>

export const createChannelInput = lazySchema(() =>
  channelInput.extend({ creatorTermsVersion: z.string().trim().max(32).optional() }),
)
export type CreateChannelInput = z.input<typeof createChannelInput>

/** The version of the creator terms that this app asks creators to accept. */
export const CREATOR_TERMS_VERSION = '2026-10-31'

export const creatorTermsInput = lazySchema(() =>
  z.strictObject({ creatorTermsVersion: z.string().trim().max(32) }),
)
export type CreatorTermsInput = z.infer<typeof creatorTermsInput>

/** The version of the creator terms that the creator last accepted, or null if they have accepted none. */
export const CreatorTermsStateSchema = lazySchema(() =>
  z.strictObject({ creatorTermsVersion: z.string().nullable() }),
)
export type CreatorTermsState = z.infer<typeof CreatorTermsStateSchema>

export const CREATOR_CONTACT_EMAIL = settings.partnershipEmail

export const channelTranslationSettingsInput = lazySchema(() =>
  z.strictObject({
    autoTranslate: z.boolean(),
    reviewBeforePublish: z.boolean(),
  }),
)
export type ChannelTranslationSettingsInput = z.infer<typeof channelTranslationSettingsInput>

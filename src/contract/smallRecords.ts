/*
 * Defines the small request and response shapes for service health, channels, coins, reactions,
 * comments and reports. Each schema is the source of the type that follows it, so a changed field
 * reaches both the check at run time and the code that uses the type. Larger shapes are built from
 * smaller ones, as with the comment pages and the reports, so a change to a base shape carries
 * over. Strict objects reject unknown keys, while plain ones drop them from the parsed value.
 */
import { z } from 'zod'
import { AssignedChannelRoleSchema } from './channels'
import { clientAppVersionSchema } from './clientHeaders'
import { DataModeSchema } from './envelope'
import { lazySchema } from './lazySchema'
import { CommentTranslationSettingsSchema, CommunityCommentDtoSchema } from './posts'

export { channelCommentBlock } from './communityInputs'
export { empty } from './queries'

/**
 * Zero is allowed, so this also suits offsets into a list.
 */
const count = () => z.int().min(0)
const videoKind = () => z.enum(['CLIP', 'TRAILER', 'SPECIAL'])

// Acknowledgements and the health of the service

export const ok = lazySchema(() => z.object({ ok: z.literal(true) }))
export type Ok = z.infer<typeof ok>

/**
 * Only the two listed modes pass, whereas the readiness answer takes its mode from the shared data
 * mode schema.
 */
export const health = lazySchema(() =>
  z.object({ status: z.literal('live'), mode: z.enum(['development', 'production']) }),
)
export type Health = z.infer<typeof health>

/**
 * `environment` is free text, so callers shouldn't branch on a fixed set of names.
 */
export const ready = lazySchema(() =>
  z.object({ status: z.literal('database-bound'), environment: z.string(), mode: DataModeSchema }),
)
export type Ready = z.infer<typeof ready>

/** A failed check is data too: `ok` is false and the failures say what is missing. */
export const healthReady = lazySchema(() =>
  z.strictObject({
    ok: z.boolean(),
    checked: count().optional(),
    failures: z
      .array(
        z.strictObject({
          model: z.string().max(64),
          column: z.string().max(64).optional(),
          code: z.enum([
            'TABLE_MISSING',
            'COLUMN_MISSING',
            'READ_DENIED',
            'READ_FAILED',
            'DATABASE_UNAVAILABLE',
          ]),
        }),
      )
      .optional(),
  }),
)
/**
 * `column` is optional because a code such as 'TABLE_MISSING' isn't about a single column. The
 * schema doesn't tie `ok` to `failures`, so read `ok` for the outcome.
 */
export type HealthReady = z.infer<typeof healthReady>

// Channels, profile and studio

export const role = lazySchema(() =>
  z.strictObject({ userId: z.string().min(1).max(128), role: AssignedChannelRoleSchema.nullable() }),
)
/**
 * `role` may be null here, unlike in the input for a new member, but the key itself must be
 * present.
 */
export type RoleInput = z.infer<typeof role>

export const member = lazySchema(() =>
  z.strictObject({ email: z.string().trim().pipe(z.email().max(254)), role: AssignedChannelRoleSchema }),
)
export type MemberInput = z.infer<typeof member>

/** The channel that the studio opens with. */
export const selection = lazySchema(() => z.strictObject({ channelId: z.guid() }))
export type SelectionInput = z.infer<typeof selection>

/** Null clears an image. */
export const artwork = lazySchema(() =>
  z.strictObject({ profileAssetId: z.guid().nullable(), bannerAssetId: z.guid().nullable() }),
)
export type ArtworkInput = z.infer<typeof artwork>

/**
 * The key is required even though its value may be null. An empty object fails, so an image can't
 * be cleared by forgetting the field.
 */
export const profileImage = lazySchema(() => z.strictObject({ profileAssetId: z.guid().nullable() }))
export type ProfileImageInput = z.infer<typeof profileImage>

export const profileImageResult = lazySchema(() => z.strictObject({ imageUrl: z.string().nullable() }))
export type ProfileImageResult = z.infer<typeof profileImageResult>

/**
 * Null is accepted, but leaving the key out is not.
 */
export const featuredWork = lazySchema(() => z.strictObject({ workId: z.guid().nullable() }))
export type FeaturedWorkInput = z.infer<typeof featuredWork>

/** The draft version that an action applies to. */
export const version = lazySchema(() => z.strictObject({ version: z.int().min(1) }))
export type VersionInput = z.infer<typeof version>

/**
 * The version is required, while the three flags may be left out. An absent flag stays undefined
 * and isn't turned into false, so the code that reads it chooses the default.
 */
export const submitDraft = lazySchema(() =>
  z.strictObject({
    version: z.int().min(1),
    operatorReview: z.boolean().optional(),
    publishOnApproval: z.boolean().optional(),
    splitRoutine: z.boolean().optional(),
  }),
)
export type SubmitDraftInput = z.infer<typeof submitDraft>

/**
 * Trimming comes before the length checks, so a reason of spaces only becomes empty and fails.
 * Spaces at the ends don't count towards the 1000 characters either.
 */
export const reason = lazySchema(() => z.strictObject({ reason: z.string().trim().min(1).max(1000) }))
export type ReasonInput = z.infer<typeof reason>

/** The limits for media that the service announces to creators. */
export const mediaSpec = lazySchema(() =>
  z.object({
    maxBytes: z.number().positive(),
    maxImageBytes: z.number().positive(),
    maxDurationSeconds: z.number().positive(),
    maxLongEdge: z.number().positive(),
    maxShortEdge: z.number().positive(),
    maxFps: z.number().positive(),
    scope: z.literal('LOCAL_TEST'),
    formats: z.array(z.string()),
    subtitles: z.literal(false),
  }),
)
/**
 * The numeric limits must be above 0, so 0 can't be used to mean "no limit".
 */
export type MediaSpec = z.infer<typeof mediaSpec>

// Coins

export const topUp = lazySchema(() => z.strictObject({ packId: z.guid(), idempotencyKey: z.guid() }))
/**
 * The key is mandatory, so a top-up can't be requested without one.
 */
export type TopUpInput = z.infer<typeof topUp>

/**
 * The upper bound is 2^31 - 1, the largest signed 32-bit integer.
 */
const positiveInt32 = () => z.int().min(1).max(2_147_483_647)

/**
 * `code` allows lower-case letters, digits and hyphens, so "coins-100" passes and "Coins_100"
 * fails. The currency is checked for its form alone: any three capital letters pass, whether or
 * not such a currency exists. Both numbers must be whole and at least 1, which rules out a free
 * pack.
 */
export const pack = lazySchema(() =>
  z.strictObject({
    code: z
      .string()
      .min(2)
      .max(100)
      .regex(/^[a-z0-9-]+$/),
    coins: positiveInt32(),
    amountMinor: positiveInt32(),
    currency: z.string().regex(/^[A-Z]{3}$/),
  }),
)
export type PackInput = z.infer<typeof pack>

/** The Thanks amounts on offer. With both ends of the range any amount within it may be chosen too. */
export const policy = lazySchema(() =>
  z.object({
    id: z.string(),
    environmentId: z.string(),
    dataMode: DataModeSchema,
    version: z.int(),
    amounts: z.array(z.int()),
    enabled: z.boolean(),
    minimumAppVersion: clientAppVersionSchema.nullish(),
    minimumCoins: z.int().nullish(),
    maximumCoins: z.int().nullish(),
    createdAt: z.string(),
  }),
)
/**
 * The app version and both ends of the range may be null or absent, so test them with `== null`
 * and not against one of the two.
 */
export type ThanksPolicy = z.infer<typeof policy>

// Likes, hearts and blocks

export const reaction = lazySchema(() => z.strictObject({ liked: z.boolean() }))
export type ReactionInput = z.infer<typeof reaction>

/**
 * Extending keeps the strictness of `reaction`, so an unknown key makes the result fail too.
 */
export const reactionResult = lazySchema(() => reaction.extend({ likeCount: count() }))
export type ReactionResult = z.infer<typeof reactionResult>

export const heart = lazySchema(() => z.strictObject({ hearted: z.boolean() }))
export type HeartInput = z.infer<typeof heart>

/**
 * The result calls the state `creatorHeart`, while the request calls it `hearted`, so the one
 * can't be passed on as the other.
 */
export const heartResult = lazySchema(() => z.object({ creatorHeart: z.boolean() }))
export type HeartResult = z.infer<typeof heartResult>

export const block = lazySchema(() => z.strictObject({ blocked: z.boolean() }))
export type BlockInput = z.infer<typeof block>

/**
 * Accepts only false. A request with true fails here, although the general block input takes both
 * values.
 */
export const channelCommentUnblock = lazySchema(() => z.strictObject({ blocked: z.literal(false) }))
export type ChannelCommentUnblock = z.infer<typeof channelCommentUnblock>

/**
 * `nextOffset` must be present even when it is null, so a page can't omit it.
 */
export const blocks = lazySchema(() =>
  z.object({
    items: z.array(z.object({ id: z.string(), name: z.string() })),
    nextOffset: count().nullable(),
  }),
)
export type BlockedUsers = z.infer<typeof blocks>

// Comments

export const commentPage = lazySchema(() =>
  z.object({
    items: z.array(CommunityCommentDtoSchema),
    /** Of the whole list. */
    total: count(),
    nextOffset: count().nullable(),
    writeAccess: z.enum(['ALLOWED', 'PURCHASE_REQUIRED']).optional(),
    translationSettings: CommentTranslationSettingsSchema.optional(),
  }),
)
export type CommentPage = z.infer<typeof commentPage>

/**
 * Keeps the fields of the ordinary comment page and adds the sources, so code that reads a
 * `CommentPage` can read this one too. Within a source, the ids of the episode and the video are
 * nullable but required, whereas `postId` may be absent.
 */
export const workCommentPage = lazySchema(() =>
  commentPage.extend({
    /** Where the work's comments come from. */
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

/**
 * The fixed state lets a caller tell this answer from a comment that still exists.
 */
export const deleted = lazySchema(() => z.object({ id: z.string(), state: z.literal('DELETED') }))
export type DeletedComment = z.infer<typeof deleted>

export const moderation = lazySchema(() =>
  z.object({ id: z.string(), scope: z.enum(['CHANNEL', 'STAFF']), hidden: z.boolean() }),
)
export type ModerationResult = z.infer<typeof moderation>

/** The scene that a comment points at. */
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
/**
 * The rule compares two null checks, so naming both an episode and a video fails just as naming
 * neither does. The offset may be fractional and has no upper limit.
 */
export type CommentAnchor = z.infer<typeof anchor>

// Reports on comments, and how staff sees them

export const reportStatus = lazySchema(() => z.enum(['OPEN', 'RESOLVED', 'DISMISSED']))
export type ReportStatus = z.infer<typeof reportStatus>

export const reportResult = lazySchema(() => z.object({ id: z.string(), status: reportStatus }))
export type ReportResult = z.infer<typeof reportResult>

export const staffIdentity = lazySchema(() =>
  z.object({ id: z.string(), name: z.string(), email: z.string(), handles: z.array(z.string()) }),
)
export type StaffIdentity = z.infer<typeof staffIdentity>

/**
 * Describes the reported comment by its place and its flags, without its text or author. Hiding by
 * the owner and hiding by staff are separate flags, so a comment can have both, and clearing one
 * leaves the other.
 */
export const reportSummary = lazySchema(() =>
  z.object({
    id: z.string(),
    commentId: z.string(),
    reason: z.string(),
    details: z.string(),
    status: reportStatus,
    createdAt: z.string(),
    resolutionNote: z.string().nullable(),
    resolvedAt: z.string().nullable(),
    comment: z.object({
      episodeId: z.string().nullable(),
      videoId: z.string().nullish(),
      postId: z.string().nullish(),
      videoKind: videoKind().nullish(),
      spoiler: z.boolean(),
      ownerHidden: z.boolean(),
      staffHidden: z.boolean(),
      deletedAt: z.string().nullable(),
    }),
  }),
)
export type ReportSummary = z.infer<typeof reportSummary>

export const reports = lazySchema(() =>
  z.object({ items: z.array(reportSummary), total: z.int(), nextOffset: z.int().nullable() }),
)
export type ReportPage = z.infer<typeof reports>

/**
 * Starts from the summary, so fields added there appear here too, except within `comment`, which
 * is replaced as a whole. A new comment field has to be added in both places. `commentId` is
 * dropped because the fuller comment carries its own `id`.
 */
export const reportDetail = lazySchema(() =>
  reportSummary.omit({ commentId: true, comment: true }).extend({
    comment: z.object({
      id: z.string(),
      episodeId: z.string().nullable(),
      videoId: z.string().nullish(),
      postId: z.string().nullish(),
      videoKind: videoKind().nullish(),
      parentId: z.string().nullable(),
      body: z.string().nullable(),
      spoiler: z.boolean(),
      deletedAt: z.string().nullable(),
      ownerHidden: z.boolean(),
      staffHidden: z.boolean(),
      author: z
        .object({
          id: z.string(),
          name: z.string(),
          email: z.string().optional(),
          handles: z.array(z.string()).optional(),
        })
        .nullable(),
    }),
    reporter: staffIdentity.nullish(),
  }),
)
/**
 * Code that shows a report must cope with a null `body`, a null `author` and a missing reporter.
 * An author's email and handles may be absent, while a reporter, when given, has both.
 */
export type ReportDetail = z.infer<typeof reportDetail>

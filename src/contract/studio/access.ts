/*
 * Defines the data for feedback on the studio, for the waitlist, for the access that staff grant
 * or revoke, and for agreeing to the terms. Inputs are cleaned while they are parsed, so callers
 * must go on with the parsed result and not with what was sent. Lists share the same paging
 * fields: a query takes a cursor and a limit, and a page returns its items with the next cursor.
 * The objects are strict, so an unknown key is refused.
 */
import { z } from 'zod'
import { UiLocaleSchema, contentLocale } from '../languages'
import { lazySchema } from '../lazySchema'
import { StudioTimestampSchema } from './values'

const emailAddress = () => z.string().trim().toLowerCase().pipe(z.email().max(320))
/**
 * A note of spaces only is accepted and becomes an empty string, so a reader must expect that as
 * well as a missing note.
 */
const note = () => z.string().trim().max(300).optional()
/**
 * May be null but not left out, so a page must name its next cursor even if there is none.
 */
const nextCursor = () => z.guid().nullable()

/** `limit` arrives as text in the URL. */
const paging = () => ({
  cursor: z.guid().optional(),
  limit: z.coerce.number().int().min(1).max(100).default(50),
})

/**
 * The version may be missing, but a value other than "1.7" is refused. A new version or screen
 * must be added here before the app sends it.
 */
const feedbackContext = lazySchema(() =>
  z.strictObject({
    screen: z.enum(['home', 'create', 'free', 'cinema', 'library', 'logs', 'edit', 'upscale']),
    version: z.literal('1.7').optional(),
  }),
)

/**
 * The body is trimmed before it is measured, so feedback of spaces only is refused.
 */
export const StudioFeedbackInputSchema = lazySchema(() =>
  z.strictObject({
    body: z.string().trim().min(1).max(2000),
    idempotencyKey: z.guid(),
    context: feedbackContext,
  }),
)
export type StudioFeedbackInput = z.infer<typeof StudioFeedbackInputSchema>

export const StudioFeedbackResultSchema = lazySchema(() => z.strictObject({ accepted: z.literal(true) }))
export type StudioFeedbackResult = z.infer<typeof StudioFeedbackResultSchema>

/**
 * Without the offset option, these times must be in UTC and end in "Z". A time with an offset such
 * as "+09:00" is refused.
 */
export const StudioFeedbackSchema = lazySchema(() =>
  z.strictObject({
    id: z.guid(),
    email: z.email(),
    body: z.string(),
    context: feedbackContext,
    createdAt: z.iso.datetime(),
    reviewedAt: z.iso.datetime().nullable(),
    reviewedBy: z.string().nullable(),
  }),
)
export type StudioFeedback = z.infer<typeof StudioFeedbackSchema>

export const StudioFeedbackPageSchema = lazySchema(() =>
  z.strictObject({ items: z.array(StudioFeedbackSchema), nextCursor: nextCursor() }),
)
export type StudioFeedbackPage = z.infer<typeof StudioFeedbackPageSchema>

/**
 * An empty query means the first 50 unreviewed items. The default limit replaces only a missing
 * value: an empty text is converted to 0 and refused, as the minimum is 1.
 */
export const StudioFeedbackQuerySchema = lazySchema(() =>
  z.strictObject({ filter: z.enum(['UNREVIEWED', 'ALL']).default('UNREVIEWED'), ...paging() }),
)
export type StudioFeedbackQuery = z.infer<typeof StudioFeedbackQuerySchema>

export const StudioFeedbackReviewSchema = lazySchema(() => z.strictObject({ reviewed: z.boolean() }))
export type StudioFeedbackReview = z.infer<typeof StudioFeedbackReviewSchema>

/**
 * The languages that a stored application can have. An applicant may send others, which are
 * converted first: "pt" becomes "en", while "ko" stays.
 */
export const StudioLocaleSchema = lazySchema(() => z.enum(['en', 'ko', 'ja']))
export type StudioLocale = z.infer<typeof StudioLocaleSchema>

/** Accepts any language of the interface and converts it to a `StudioLocaleSchema` value. */
export const StudioInterfaceLocaleSchema = lazySchema(() => UiLocaleSchema.transform(contentLocale))

// The waitlist, and the users who have access

export const StudioWaitlistRoleSchema = lazySchema(() => z.enum(['CREATOR', 'STUDIO', 'BRAND', 'OTHER']))
export type StudioWaitlistRole = z.infer<typeof StudioWaitlistRoleSchema>

export const StudioWaitlistStatusSchema = lazySchema(() => z.enum(['PENDING', 'APPROVED', 'REJECTED']))
export type StudioWaitlistStatus = z.infer<typeof StudioWaitlistStatusSchema>

export const StudioApprovalMailStatusSchema = lazySchema(() =>
  z.enum(['NOT_SENT', 'SENT', 'DISABLED', 'FAILED']),
)
export type StudioApprovalMailStatus = z.infer<typeof StudioApprovalMailStatusSchema>

export const StudioAccessGrantSourceSchema = lazySchema(() => z.enum(['WAITLIST', 'ADMIN', 'LEGACY']))
export type StudioAccessGrantSource = z.infer<typeof StudioAccessGrantSourceSchema>

/**
 * The link is trimmed and measured before it is checked as a URL, so spaces around it do no harm,
 * but an "ftp:" link is refused. The email may be left out, a missing role becomes CREATOR, and
 * the application is valid only with `agreed` set to true.
 */
export const StudioWaitlistApplyInputSchema = lazySchema(() =>
  z.strictObject({
    email: emailAddress().optional(),
    name: z.string().trim().min(1).max(100),
    role: StudioWaitlistRoleSchema.default('CREATOR'),
    link: z
      .string()
      .trim()
      .max(500)
      .pipe(z.url({ protocol: /^https?$/, error: 'Link must be http(s).' }))
      .optional(),
    note: note(),
    locale: StudioInterfaceLocaleSchema,
    agreed: z.literal(true),
    website: z.string().max(200).optional(),
  }),
)
export type StudioWaitlistApplyInput = z.infer<typeof StudioWaitlistApplyInputSchema>

export const StudioWaitlistApplyResultSchema = lazySchema(() => z.strictObject({ accepted: z.literal(true) }))
export type StudioWaitlistApplyResult = z.infer<typeof StudioWaitlistApplyResultSchema>

/**
 * An application as staff see it. Values that the applicant could leave out are null here instead
 * of missing, and the link is plain text that isn't checked as a URL again. The email goes through
 * the same conversion as in the input, so parsing also puts it in lower case.
 */
export const StudioWaitlistApplicationSchema = lazySchema(() =>
  z.strictObject({
    id: z.guid(),
    email: emailAddress(),
    name: z.string(),
    role: StudioWaitlistRoleSchema,
    link: z.string().nullable(),
    note: z.string().nullable(),
    locale: StudioLocaleSchema,
    status: StudioWaitlistStatusSchema,
    createdAt: StudioTimestampSchema,
    reviewedAt: StudioTimestampSchema.nullable(),
    reviewerName: z.string().nullable(),
    rejectReason: z.string().nullable(),
    approvalMail: StudioApprovalMailStatusSchema,
    hasAccount: z.boolean(),
  }),
)
export type StudioWaitlistApplication = z.infer<typeof StudioWaitlistApplicationSchema>

/**
 * The maximum of 100 equals the highest limit that a query may ask for. If the limit is raised
 * alone, a full page no longer parses.
 */
export const StudioWaitlistPageSchema = lazySchema(() =>
  z.strictObject({ items: z.array(StudioWaitlistApplicationSchema).max(100), nextCursor: nextCursor() }),
)
export type StudioWaitlistPage = z.infer<typeof StudioWaitlistPageSchema>

/**
 * The filter takes its values from the status schema and adds ALL, so a new status can be used as
 * a filter without a change here. A missing status means PENDING.
 */
export const StudioWaitlistListQuerySchema = lazySchema(() =>
  z.strictObject({
    status: z.enum([...StudioWaitlistStatusSchema.options, 'ALL']).default('PENDING'),
    ...paging(),
  }),
)
export type StudioWaitlistListQuery = z.infer<typeof StudioWaitlistListQuerySchema>

/**
 * The reason is optional, so an empty object is a valid rejection.
 */
export const StudioWaitlistRejectInputSchema = lazySchema(() => z.strictObject({ reason: note() }))
export type StudioWaitlistRejectInput = z.infer<typeof StudioWaitlistRejectInputSchema>

/**
 * Accepts an object without keys and refuses one that has any.
 */
export const StudioEmptyActionInputSchema = lazySchema(() => z.strictObject({}))
export type StudioEmptyActionInput = z.infer<typeof StudioEmptyActionInputSchema>

export const StudioAccessGrantSchema = lazySchema(() =>
  z.strictObject({
    id: z.guid(),
    email: emailAddress(),
    source: StudioAccessGrantSourceSchema,
    createdAt: StudioTimestampSchema,
    grantedByName: z.string().nullable(),
    revokedAt: StudioTimestampSchema.nullable(),
    hasAccount: z.boolean(),
    note: z.string().nullable(),
  }),
)
export type StudioAccessGrant = z.infer<typeof StudioAccessGrantSchema>

/**
 * Has the same maximum as the waitlist page, and for the same reason must not be lower than the
 * highest limit of a query.
 */
export const StudioAccessGrantPageSchema = lazySchema(() =>
  z.strictObject({ items: z.array(StudioAccessGrantSchema).max(100), nextCursor: nextCursor() }),
)
export type StudioAccessGrantPage = z.infer<typeof StudioAccessGrantPageSchema>

export const StudioAccessGrantInputSchema = lazySchema(() =>
  z.strictObject({ email: emailAddress(), note: note() }),
)
export type StudioAccessGrantInput = z.infer<typeof StudioAccessGrantInputSchema>

/**
 * Lists everything by default, unlike the waitlist, which starts with the pending applications.
 */
export const StudioAccessGrantListQuerySchema = lazySchema(() =>
  z.strictObject({ status: z.enum(['BLOCKED', 'ALL']).default('ALL'), ...paging() }),
)
export type StudioAccessGrantListQuery = z.infer<typeof StudioAccessGrantListQuerySchema>

export const StudioAccessModeSchema = lazySchema(() => z.strictObject({ openAccess: z.boolean() }))
export type StudioAccessMode = z.infer<typeof StudioAccessModeSchema>

/** The signed-in user's own access and waitlist application. */
export const StudioOwnWaitlistSchema = lazySchema(() =>
  z.strictObject({
    access: z.enum(['NOT_GRANTED', 'GRANTED', 'REVOKED']),
    application: z
      .strictObject({ name: z.string(), link: z.string().nullable(), status: StudioWaitlistStatusSchema })
      .nullable(),
  }),
)
export type StudioOwnWaitlist = z.infer<typeof StudioOwnWaitlistSchema>

export const OMBRIX_TERMS_VERSION = '2026-11-22'

/**
 * The version may be any text of 1 to 32 characters after trimming. It isn't compared with the
 * constant above, so changing that constant doesn't change what this schema accepts.
 */
export const OmbrixTermsAgreeInputSchema = lazySchema(() =>
  z.strictObject({ version: z.string().trim().min(1).max(32), agreed: z.literal(true) }),
)
export type OmbrixTermsAgreeInput = z.infer<typeof OmbrixTermsAgreeInputSchema>

export const OmbrixTermsAgreementSchema = lazySchema(() =>
  z.strictObject({ version: z.string(), agreedAt: StudioTimestampSchema }),
)
export type OmbrixTermsAgreement = z.infer<typeof OmbrixTermsAgreementSchema>

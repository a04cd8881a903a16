import { z } from 'zod'
import { lazySchema } from './lazySchema'

export { EXTRA_UI_LOCALES, UI_LOCALES, UiLocaleSchema } from './languages'

/** The most issues that one `ApiError` lists. */
export const ISSUE_LIMIT = 50
const PATH_LIMIT = 8
const PATH_TEXT_LIMIT = 64
const PATH_INDEX_LIMIT = 10_000
const CODE_LIMIT = 64
const MESSAGE_LIMIT = 200

/** One problem that was found in an input. An empty `path` means that the input as a whole is wrong. */
export const ApiIssueSchema = lazySchema(() =>
  z.strictObject({
    path: z
      .array(z.union([z.string().max(PATH_TEXT_LIMIT), z.int().min(0).max(PATH_INDEX_LIMIT)]))
      .max(PATH_LIMIT),
    code: z.string().min(1).max(CODE_LIMIT),
    message: z.string().min(1).max(MESSAGE_LIMIT),
  }),
)
export type ApiIssue = z.infer<typeof ApiIssueSchema>

export const ApiErrorSchema = lazySchema(() =>
  z.strictObject({
    code: z.string().regex(/^[A-Z][A-Z0-9_]{0,127}$/),
    message: z.string().min(1).max(2000),
    fields: z.record(z.string().max(128), z.string().max(2000)).optional(),
    issues: z.array(ApiIssueSchema).max(ISSUE_LIMIT).optional(),
  }),
)
export type ApiError = z.infer<typeof ApiErrorSchema>

/** The body of every JSON response: either `data` or `error`. */
export type ApiEnvelope<Data> = { data: Data; error?: never } | { data?: never; error: ApiError }

/** Messages by Zod's issue code. Zod's own messages are never shown. */
const ISSUE_MESSAGES = new Map([
  ['invalid_type', 'This value has the wrong type.'],
  ['too_small', 'This value is too short or too small.'],
  ['too_big', 'This value is too long or too large.'],
  ['invalid_format', 'This format is not accepted.'],
  ['invalid_value', 'Choose one of the allowed values.'],
  ['not_multiple_of', 'This value is not an allowed step.'],
  ['unrecognized_keys', 'This field is not supported.'],
  ['invalid_union', 'This value is not accepted.'],
  ['invalid_key', 'This field is not supported.'],
  ['invalid_element', 'This item is not accepted.'],
])

function issueMessage(code: string, message: string): string {
  if (code === 'custom' && message && message !== 'Invalid input') return message
  return ISSUE_MESSAGES.get(code) ?? 'This value is not accepted.'
}

function issuePath(path: readonly PropertyKey[]): ApiIssue['path'] {
  const keptEntries: ApiIssue['path'] = []
  for (const entry of path) {
    if (typeof entry === 'string') keptEntries.push(entry.slice(0, PATH_TEXT_LIMIT))
    else if (typeof entry === 'number' && Number.isInteger(entry) && entry >= 0 && entry <= PATH_INDEX_LIMIT)
      keptEntries.push(entry)
  }
  return keptEntries.slice(0, PATH_LIMIT)
}

/** The `error` of a failed `safeParse`. */
export interface ValidationFailure {
  readonly issues: readonly {
    readonly path?: readonly PropertyKey[]
    readonly code?: string
    readonly message: string
  }[]
}

/** Converts the issues of a failed validation to those that an `ApiError` may carry. */
export function toApiIssues(failure: ValidationFailure): ApiIssue[] {
  const issues = new Map<string, ApiIssue>()
  for (const raw of failure.issues) {
    const path = issuePath(raw.path ?? [])
    const code = (raw.code ?? 'custom').slice(0, CODE_LIMIT)
    const message = issueMessage(code, raw.message).slice(0, MESSAGE_LIMIT)
    const key = `${code}:${path.join('.')}`
    if (code && !issues.has(key)) issues.set(key, { path, code, message })
    if (issues.size === ISSUE_LIMIT) break
  }
  return [...issues.values()]
}

/** The languages in which works are made, and in which the service writes its own texts. */
export const LocaleSchema = lazySchema(() => z.enum(['en', 'ko', 'ja']))
export type Locale = z.infer<typeof LocaleSchema>

export const RoleSchema = lazySchema(() => z.enum(['USER', 'SUPPORT', 'ADMIN']))
export type Role = z.infer<typeof RoleSchema>

/** Where the rights to a work allow it to be played: in the app, or on YouTube through a link. */
export const GrantSurfaceSchema = lazySchema(() => z.enum(['HOSTED', 'YOUTUBE_LINK']))
export type GrantSurface = z.infer<typeof GrantSurfaceSchema>

export const DataModeSchema = lazySchema(() => z.enum(['TEST', 'LIVE']))
export type DataMode = z.infer<typeof DataModeSchema>

export const ReleaseSurfaceSchema = lazySchema(() => z.enum(['VORDA_HOSTED', 'YOUTUBE', 'HYBRID', 'TBD']))
export type ReleaseSurface = z.infer<typeof ReleaseSurfaceSchema>

export const WorkKindSchema = lazySchema(() => z.enum(['SERIES', 'FILM']))
export type WorkKind = z.infer<typeof WorkKindSchema>

export const WorkStatusSchema = lazySchema(() => z.enum(['DRAFT', 'IN_REVIEW', 'PUBLISHED', 'PAUSED']))
export type WorkStatus = z.infer<typeof WorkStatusSchema>

export const AccessStateSchema = lazySchema(() =>
  z.enum(['TBD', 'COMING_SOON', 'FREE', 'LOCKED', 'ENTITLED', 'YOUTUBE', 'UNAVAILABLE']),
)
export type AccessState = z.infer<typeof AccessStateSchema>

export const OfferUnitSchema = lazySchema(() => z.enum(['EPISODE', 'WORK_PASS']))
export type OfferUnit = z.infer<typeof OfferUnitSchema>

export const OrderStatusSchema = lazySchema(() =>
  z.enum(['PENDING', 'PAID', 'REFUNDED', 'DISPUTED', 'FAILED', 'REVIEW_REQUIRED']),
)
export type OrderStatus = z.infer<typeof OrderStatusSchema>

export const SubmissionStatusSchema = lazySchema(() =>
  z.enum(['DRAFT', 'SUBMITTED', 'IN_REVIEW', 'ACCEPTED', 'CHANGES_REQUESTED', 'REJECTED']),
)
export type SubmissionStatus = z.infer<typeof SubmissionStatusSchema>

export const SupportCategorySchema = lazySchema(() =>
  z.enum(['GENERAL', 'PLAYBACK', 'PURCHASE', 'REFUND', 'ACCOUNT_SECURITY', 'RIGHTS']),
)
export type SupportCategory = z.infer<typeof SupportCategorySchema>

export const SupportStatusSchema = lazySchema(() =>
  z.enum(['OPEN', 'NEEDS_HUMAN', 'IN_PROGRESS', 'RESOLVED']),
)
export type SupportStatus = z.infer<typeof SupportStatusSchema>

export const AssetKindSchema = lazySchema(() => z.enum(['IMAGE', 'VIDEO', 'SUBTITLE']))
export type AssetKind = z.infer<typeof AssetKindSchema>

/** Specials are videos that accompany a work without being one of its episodes. */
export const SpecialKindSchema = lazySchema(() => z.enum(['BEHIND', 'OFF_RECORD', 'SIDE_STORY']))
export type SpecialKind = z.infer<typeof SpecialKindSchema>

/** Whether coins buy an item permanently or rent it. */
export const AccessModeSchema = lazySchema(() => z.enum(['OWNED', 'RENTAL']))
export type AccessMode = z.infer<typeof AccessModeSchema>

/** The storage from which a video is streamed. */
export const MediaSourceKindSchema = lazySchema(() => z.enum(['LOCAL', 'S3', 'MUX']))
export type MediaSourceKind = z.infer<typeof MediaSourceKindSchema>

/*
 * Describes the data exchanged when users are blocked, comments are hidden, and reports about
 * comments are listed and resolved. The two block inputs are strict and refuse unknown keys, while
 * the result schemas are plain objects, which drop unknown keys instead. The report schemas build
 * on each other: the status feeds the summary, and the summary feeds both the page and the detail.
 */
import { z } from 'zod'
import { lazySchema } from './lazySchema'

/**
 * A function, so each use gets its own schema. Zero is valid; negative numbers and fractions are
 * not.
 */
const count = () => z.int().min(0)
const videoKind = () => z.enum(['CLIP', 'TRAILER', 'SPECIAL'])

export const block = lazySchema(() => z.strictObject({ blocked: z.boolean() }))
export type BlockInput = z.infer<typeof block>

/**
 * Accepts only `false`, so this input can lift a block but cannot set one.
 */
export const channelCommentUnblock = lazySchema(() => z.strictObject({ blocked: z.literal(false) }))
export type ChannelCommentUnblock = z.infer<typeof channelCommentUnblock>

/**
 * `nextOffset` may be null, but the key itself must be present.
 */
export const blocks = lazySchema(() =>
  z.object({
    items: z.array(z.object({ id: z.string(), name: z.string() })),
    nextOffset: count().nullable(),
  }),
)
export type BlockedUsers = z.infer<typeof blocks>

export const moderation = lazySchema(() =>
  z.object({ id: z.string(), scope: z.enum(['CHANNEL', 'STAFF']), hidden: z.boolean() }),
)
export type ModerationResult = z.infer<typeof moderation>

export const reportStatus = lazySchema(() => z.enum(['OPEN', 'RESOLVED', 'DISMISSED']))
export type ReportStatus = z.infer<typeof reportStatus>

export const reportResult = lazySchema(() => z.object({ id: z.string(), status: reportStatus }))
export type ReportResult = z.infer<typeof reportResult>

/**
 * Includes the email address, so a response built on this schema exposes it. `reportDetail` uses
 * it for the reporter.
 */
export const staffIdentity = lazySchema(() =>
  z.object({ id: z.string(), name: z.string(), email: z.string(), handles: z.array(z.string()) }),
)
export type StaffIdentity = z.infer<typeof staffIdentity>

/**
 * `episodeId` must be present, though it may be null, while `videoId`, `postId` and `videoKind`
 * may also be missing. The times are plain strings whose format is not checked. `ownerHidden` and
 * `staffHidden` are separate flags, so either can be set without the other.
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
 * Takes the summary's own fields but replaces its `comment` with a fuller one. The comment's id
 * moves from `commentId` to `comment.id`. `body` and `author` may be null, and an author's email
 * and handles may be missing, so readers must handle each case.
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
export type ReportDetail = z.infer<typeof reportDetail>

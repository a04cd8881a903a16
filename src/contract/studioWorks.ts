import { z } from 'zod'
import { MetadataTranslationCandidateSchema } from './channels'
import { CoinOfferDtoSchema } from './commerce'
import { AccessModeSchema, SpecialKindSchema, WorkStatusSchema } from './envelope'
import { lazySchema } from './lazySchema'
import { ImageTakedownSchema } from './workAssets'
import { draftEpisodeInput, draftVideoInput, workMetadataInput } from './workDrafts'
import { PublicWorkVideoSchema, WorkDetailSchema } from './works'

/**
 * The content of a stored revision of a work. Rules that compare episodes or videos, such as unique episode
 * numbers, apply only to new drafts, because older revisions may break them.
 */
export const ContentPayloadSchema = lazySchema(() =>
  z.object({
    metadata: workMetadataInput,
    episodes: z.array(draftEpisodeInput.extend({ id: z.guid() })),
    videos: z.array(draftVideoInput.extend({ id: z.guid() })),
  }),
)
export type ContentPayload = z.infer<typeof ContentPayloadSchema>

/** Why a change needs a review. */
export const ReviewReasonSchema = lazySchema(() =>
  z.enum([
    'FIRST_PUBLICATION',
    'EPISODE_ADDED',
    'TRAILER_ADDED',
    'SHORTS_ADDED',
    'SPECIAL_ADDED',
    'VIDEO_REPLACED',
    'RATING_CHANGED',
    'FIRST_SALE',
    'FREE_TO_PAID',
    'RIGHTS_SCOPE_CHANGED',
    'RIGHTS_HISTORY_UNKNOWN',
    'OTHER_MAJOR_CHANGE',
  ]),
)
export type ReviewReason = z.infer<typeof ReviewReasonSchema>

/**
 * How a draft differs from the published or submitted version, and the state of its review and publication.
 */
export function reviewContextSchema<Payload extends z.ZodType>(payload: Payload) {
  const revision = z.object({ version: z.int().min(1), digest: z.string(), payload })
  return z.object({
    releaseBlockers: z.array(z.enum(['RIGHTS_CONFIRMATION_REQUIRED', 'OPERATOR_REVIEW_REQUIRED'])).optional(),
    approvalRightsValid: z.boolean().optional(),
    rightsVerification: z.enum(['PINNED', 'LEGACY_UNCHANGED', 'CONFIRMATION_REQUIRED']).optional(),
    reviewRequired: z.boolean(),
    routineOnly: z.boolean(),
    reasons: z.array(ReviewReasonSchema),
    changes: z.array(
      z.object({
        /** The path of the changed field in the payload. */
        path: z.string(),
        kind: z.enum(['ADDED', 'REMOVED', 'CHANGED']),
        before: z.unknown().optional(),
        after: z.unknown().optional(),
        reviewRequired: z.boolean(),
      }),
    ),
    submissionState: z.enum(['NONE', 'PENDING', 'REVIEWED']).optional(),
    published: revision.nullable(),
    submitted: revision.nullable(),
    draftVersion: z.int(),
    rightsEvidence: z.enum(['KNOWN', 'UNKNOWN']),
    approval: z.object({
      kind: z.enum(['OPERATOR', 'AUTOMATIC', 'NONE']).optional(),
      status: z.enum(['NOT_SUBMITTED', 'PENDING', 'APPROVED', 'CHANGES_REQUESTED', 'UNKNOWN']),
      version: z.int().nullable(),
    }),
    publication: z.object({
      intent: z.enum(['ON_APPROVAL', 'MANUAL', 'NONE']).optional(),
      lastFailure: z.object({ at: z.string(), code: z.string(), version: z.int() }).nullish(),
      status: z.enum([
        'UNPUBLISHED',
        'PUBLISHED',
        'APPROVED_AWAITING_PUBLISH',
        'SCHEDULED',
        'REVIEW_PENDING',
        'PUBLISH_FAILED',
        'SCHEDULE_ELAPSED_UNAPPROVED',
        'UNKNOWN',
      ]),
      version: z.int().nullable(),
      episodes: z.array(
        z.object({
          id: z.string(),
          releaseAt: z.string().nullable(),
          status: z.enum(['UNAPPROVED', 'SCHEDULED', 'PUBLIC', 'HIDDEN', 'UNKNOWN']),
        }),
      ),
    }),
  })
}

export const ReviewContextSchema = lazySchema(() => reviewContextSchema(ContentPayloadSchema))
export type ReviewContext = z.infer<typeof ReviewContextSchema>

export const WorkLifecycleActionSchema = lazySchema(() => z.enum(['PAUSE', 'ARCHIVE', 'RESUME']))
export type WorkLifecycleAction = z.infer<typeof WorkLifecycleActionSchema>

/** The channel's request to pause, archive or resume a work. Staff have not decided on the request yet. */
export const WorkLifecycleRequestSchema = lazySchema(() =>
  z.object({
    action: WorkLifecycleActionSchema,
    requestedAt: z.iso.datetime(),
  }),
)
export type WorkLifecycleRequest = z.infer<typeof WorkLifecycleRequestSchema>

export const WorkLifecycleDecisionSchema = lazySchema(() =>
  z.object({
    action: WorkLifecycleActionSchema,
    verdict: z.enum(['APPROVED', 'REJECTED']),
    note: z.string(),
    at: z.iso.datetime(),
  }),
)
export type WorkLifecycleDecision = z.infer<typeof WorkLifecycleDecisionSchema>

/** A work as its channel edits it. */
export const StudioWorkSchema = lazySchema(() =>
  z.object({
    metadataTranslationCandidates: z.array(MetadataTranslationCandidateSchema).optional(),
    /**
     * Maps the id of an episode or video to the languages into which its subtitles are not
     * machine-translated.
     */
    autoTranslateOff: z.record(z.string(), z.array(z.string())).optional(),
    reviewContext: ReviewContextSchema.optional(),
    id: z.string(),
    channelId: z.string(),
    status: WorkStatusSchema,
    /** The version of the draft. Saving sends it as `expectedVersion`. */
    version: z.int().min(0),
    digest: z.string(),
    publishedVersion: z.number().nullable(),
    publishedAt: z.iso.datetime().nullish(),
    /** The version that was submitted for review. */
    requestedVersion: z.number().nullable(),
    payload: ContentPayloadSchema,
    review: z
      .object({
        verdict: z.enum(['APPROVED', 'CHANGES_REQUESTED', 'AUTO_APPROVED']),
        note: z.string(),
        episodeIds: z.array(z.string()).optional(),
      })
      .nullable(),
    reviewRequestedAt: z.iso.datetime().nullish(),
    /** A request for review that the service will send by itself at a later time. */
    scheduledReview: z.object({ version: z.int().min(0), requestedAt: z.iso.datetime() }).nullish(),
    approvedRevision: z.object({ version: z.int().min(1), title: z.string() }).nullish(),
    /** The last verdict of a reviewer, not of the automatic review. */
    lastVerdict: z
      .object({
        version: z.int().min(1),
        verdict: z.enum(['APPROVED', 'CHANGES_REQUESTED']),
        note: z.string(),
        at: z.iso.datetime(),
        episodeIds: z.array(z.string()).optional(),
      })
      .nullish(),
    publishedPayload: ContentPayloadSchema.nullish(),
    takedowns: z.array(ImageTakedownSchema).optional(),
    live: z
      .object({
        episodeIds: z.array(z.string()),
        videoIds: z.array(z.string()),
        slug: z.string().optional(),
        /** Maps the id of each episode or video to the time when it was first published. */
        firstPublished: z.record(z.string(), z.object({ at: z.string(), estimated: z.boolean() })).optional(),
      })
      .optional(),
    lifecycleRequest: WorkLifecycleRequestSchema.nullish(),
    lifecycleDecision: WorkLifecycleDecisionSchema.nullish(),
    titleLocked: z.boolean().optional(),
    scheduledReviewFailure: z
      .object({ version: z.int().nullable(), code: z.string(), at: z.iso.datetime() })
      .nullish(),
  }),
)
export type StudioWork = z.infer<typeof StudioWorkSchema>

/** Listed in place of a work whose stored revision the service can't read. */
export const UnreadableStudioWorkSchema = lazySchema(() =>
  z.strictObject({
    unreadable: z.literal(true),
    id: z.string(),
    channelId: z.string(),
    title: z.string(),
    status: WorkStatusSchema,
    version: z.int().min(0),
    publishedVersion: z.number().nullable(),
    requestedVersion: z.number().nullable(),
    errorCode: z.enum(['CONTENT_REVISION_INVALID', 'CONTENT_REVISION_MISSING']),
  }),
)
export type UnreadableStudioWork = z.infer<typeof UnreadableStudioWorkSchema>

export const StudioWorkListItemSchema = lazySchema(() =>
  z.union([StudioWorkSchema, UnreadableStudioWorkSchema]),
)
export type StudioWorkListItem = z.infer<typeof StudioWorkListItemSchema>

/** Whether the rights to a work allow the draft version to be published. */
export const PublishReadinessSchema = lazySchema(() =>
  z.object({
    workId: z.string(),
    version: z.int().min(0),
    rights: z.enum(['READY', 'MISSING', 'EPISODES_NOT_COVERED', 'NOT_CURRENT']),
    reason: z.string().nullable(),
    uncoveredEpisodeIds: z.array(z.string()),
    basis: z.enum(['PLATFORM_LICENSE', 'RECORD']).optional(),
  }),
)
export type PublishReadiness = z.infer<typeof PublishReadinessSchema>

/** A video in a preview. Unlike a published video, it has no stream URL. */
export const WorkPreviewVideoSchema = lazySchema(() =>
  PublicWorkVideoSchema.pick({
    adult: true,
    ageLocked: true,
    id: true,
    workId: true,
    kind: true,
    title: true,
    description: true,
    episodeId: true,
    durationSeconds: true,
    thumbnailUrl: true,
  }),
)
export type WorkPreviewVideo = z.infer<typeof WorkPreviewVideoSchema>

export const WorkPreviewSpecialSchema = lazySchema(() =>
  WorkPreviewVideoSchema.extend({ kind: z.literal('SPECIAL'), specialKind: SpecialKindSchema }),
)
export type WorkPreviewSpecial = z.infer<typeof WorkPreviewSpecialSchema>

/** A draft as viewers will see it. */
export const WorkPreviewSchema = lazySchema(() =>
  z.object({
    detail: WorkDetailSchema,
    videos: z.array(WorkPreviewVideoSchema),
    specials: z.array(WorkPreviewSpecialSchema).optional(),
    draft: StudioWorkSchema.pick({
      version: true,
      status: true,
      publishedVersion: true,
      requestedVersion: true,
      review: true,
    }),
  }),
)
export type WorkPreview = z.infer<typeof WorkPreviewSchema>

/** The coin offers of a work as its channel manages them. */
export const StudioCoinProductsSchema = lazySchema(() => {
  const special = z.object({
    id: z.string(),
    title: z.string(),
    free: z.boolean(),
    rightsCovered: z.boolean(),
    durationSeconds: z.number().min(0).nullable(),
  })
  return z.object({
    workId: z.string(),
    draftVersion: z.int().min(0),
    offerVersion: z.int().min(0),
    canManage: z.boolean(),
    paymentsEnabled: z.boolean(),
    episodes: z.array(special.extend({ number: z.number() })),
    specials: z.array(special).optional(),
    /** `rightsCurrent` is false when the offer is based on outdated rights. */
    offers: z.array(CoinOfferDtoSchema.extend({ rightsCurrent: z.boolean() })),
    accessMode: AccessModeSchema.optional(),
  })
})
export type StudioCoinProducts = z.infer<typeof StudioCoinProductsSchema>

/** The draft version that an action applies to. */
export const version = lazySchema(() => z.strictObject({ version: z.int().min(1) }))
export type VersionInput = z.infer<typeof version>

export const submitDraft = lazySchema(() =>
  z.strictObject({
    version: z.int().min(1),
    operatorReview: z.boolean().optional(),
    publishOnApproval: z.boolean().optional(),
    splitRoutine: z.boolean().optional(),
  }),
)
export type SubmitDraftInput = z.infer<typeof submitDraft>

export const reason = lazySchema(() => z.strictObject({ reason: z.string().trim().min(1).max(1000) }))
export type ReasonInput = z.infer<typeof reason>

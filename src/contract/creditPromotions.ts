import { z } from 'zod'
import { lazySchema } from './lazySchema'
import { DATE_PATTERN } from './reportPeriods'
import { StudioCreditAmountSchema } from './studio/creditAmount'

const count = () => z.int().min(0)
const contractDate = () => z.string().regex(DATE_PATTERN)
const promotionMonth = () => z.string().regex(/^\d{4}-(0[1-9]|1[0-2])$/)

/** Sent by staff to enroll a channel in a promotion, after its creator has signed an exclusive contract. */
export const StudioAdminPromotionApplyInputSchema = lazySchema(() =>
  z.strictObject({
    userId: z.string().min(1).max(128),
    channelId: z.guid(),
    promotionKey: z.string().regex(/^[a-z0-9][a-z0-9-]{0,63}$/),
    contractStartedOn: contractDate(),
    exclusiveConfirmed: z.literal(true),
  }),
)
export type StudioAdminPromotionApplyInput = z.infer<typeof StudioAdminPromotionApplyInputSchema>

export const StudioAdminPromotionStopInputSchema = lazySchema(() =>
  z.strictObject({ enrollmentId: z.guid() }),
)
export type StudioAdminPromotionStopInput = z.infer<typeof StudioAdminPromotionStopInputSchema>

export const StudioCreatorPromotionClaimInputSchema = lazySchema(() =>
  z.strictObject({ episodeId: z.guid() }),
)
export type StudioCreatorPromotionClaimInput = z.infer<typeof StudioCreatorPromotionClaimInputSchema>

export const StudioCreditPromotionEnrollmentSchema = lazySchema(() =>
  z.strictObject({
    enrollmentId: z.guid(),
    userId: z.string().min(1).max(128),
    name: z.string().max(200),
    email: z.string().max(320),
    channel: z.strictObject({ channelId: z.guid(), handle: z.string(), name: z.string() }).nullable(),
    promotionKey: z.string(),
    contractStartedOn: contractDate(),
    endsOn: contractDate(),
    active: z.boolean(),
    month: promotionMonth(),
    /** Number of claims made in `month`. */
    monthClaims: count(),
    /** Maximum number of claims in one month. */
    perMonth: count(),
    claims: count(),
    claimedCredits: StudioCreditAmountSchema,
    reclaims: count(),
    createdAt: z.string(),
    stoppedAt: z.string().nullable(),
  }),
)
export type StudioCreditPromotionEnrollment = z.infer<typeof StudioCreditPromotionEnrollmentSchema>

export const StudioCreditPromotionListSchema = lazySchema(() =>
  z.strictObject({ items: z.array(StudioCreditPromotionEnrollmentSchema).max(500) }),
)
export type StudioCreditPromotionList = z.infer<typeof StudioCreditPromotionListSchema>

export const StudioCreditPromotionEpisodeSchema = lazySchema(() =>
  z.strictObject({
    episodeId: z.guid(),
    workId: z.guid(),
    workTitle: z.string(),
    title: z.string(),
    number: z.int().nullable(),
    kind: z.enum(['MAIN', 'SPECIAL']),
    publishedAt: z.string(),
    /** "LIMIT": no claims are left this month. */
    state: z.enum(['CLAIMABLE', 'CLAIMED', 'RECLAIMED', 'LIMIT']),
    claimedAt: z.string().nullable(),
    expiresAt: z.string().nullable(),
    remainingCredits: StudioCreditAmountSchema.nullable(),
    /** If the episode is made private or deleted before this time, the credits are taken back. */
    reclaimUntil: z.string(),
  }),
)
export type StudioCreditPromotionEpisode = z.infer<typeof StudioCreditPromotionEpisodeSchema>

export const StudioCreatorPromotionSchema = lazySchema(() =>
  z.strictObject({
    enrolled: z.boolean(),
    active: z.boolean(),
    promotionKey: z.string().nullable(),
    contractStartedOn: contractDate().nullable(),
    endsOn: contractDate().nullable(),
    /** The credits for one claim. They can be spent for `lotDays` days. */
    rewardCredits: StudioCreditAmountSchema.nullable(),
    lotDays: z.int().min(1).nullable(),
    month: promotionMonth(),
    monthClaims: count(),
    perMonth: z.int().min(1).nullable(),
    episodes: z.array(StudioCreditPromotionEpisodeSchema).max(200),
  }),
)
export type StudioCreatorPromotion = z.infer<typeof StudioCreatorPromotionSchema>

/*
 * Defines the requests with which staff find a user, grant or revoke credits and plan a monthly
 * allowance, and the responses to them. Amounts are decimal text, and the amounts in requests must
 * also be above zero. The two helpers for amounts and reasons keep those rules the same across the
 * requests. The schemas look at one request at a time, so whether a user exists or has enough
 * credits isn't decided here.
 */
import { z } from 'zod'
import { lazySchema } from '../lazySchema'
import { StudioCreditAmountSchema } from './creditAmount'
import { StudioCreditAccountSchema, StudioCreditLedgerItemSchema } from './credits'
import { StudioIdSchema, StudioTimestampSchema, StudioUuidSchema } from './values'

// Credits that the studio's staff grant, revoke or give every month

export const StudioMonthSchema = lazySchema(() => z.string().regex(/^\d{4}-(?:0[1-9]|1[0-2])$/))

/**
 * Comparing with the text "0" is enough, because the amount schema allows zero only in that
 * spelling: "0.0" and "00" are already refused. The message is a parameter so that each request
 * can name its own action.
 */
const positiveAmount = (error: string) => StudioCreditAmountSchema.refine(amount => amount !== '0', { error })

/**
 * Refuses spaces or line breaks at the ends instead of removing them, so an accepted reason is
 * exactly the text that was sent. "Lost run" passes and "Lost run" with a line break after it
 * doesn't.
 */
const reason = () =>
  z
    .string()
    .min(1)
    .max(1024)
    .refine(text => text.trim() === text, { error: 'Reason must be trimmed.' })

/**
 * The search text is trimmed, unlike a reason, and must have something left after that.
 */
export const StudioCreditRecipientQuerySchema = lazySchema(() =>
  z.strictObject({ q: z.string().trim().min(1).max(320) }),
)
export type StudioCreditRecipientQuery = z.infer<typeof StudioCreditRecipientQuerySchema>

export const StudioCreditRecipientSchema = lazySchema(() =>
  z.strictObject({
    schemaVersion: z.literal('studio.credit-recipient.v1'),
    userId: StudioIdSchema,
    name: z.string().max(200),
    email: z.string().min(3).max(320),
    matchedBy: z.enum(['EMAIL', 'HANDLE', 'USER_ID']),
    channels: z
      .array(
        z.strictObject({
          channelId: z.string().min(1).max(128),
          handle: z.string().min(1).max(200),
          name: z.string().max(200),
        }),
      )
      .max(20),
  }),
)
export type StudioCreditRecipient = z.infer<typeof StudioCreditRecipientSchema>

export const StudioAdminDevelopmentGrantInputSchema = lazySchema(() =>
  z.strictObject({
    userId: StudioIdSchema,
    amountCredits: positiveAmount('Development grants must be positive.'),
    reason: reason(),
    idempotencyKey: StudioIdSchema,
    gift: z.boolean().optional(),
  }),
)
export type StudioAdminDevelopmentGrantInput = z.infer<typeof StudioAdminDevelopmentGrantInputSchema>

/**
 * This is the same schema under a second name, so a support grant of zero is refused with the
 * message about development grants. A change to one changes both.
 */
export const StudioAdminSupportGrantInputSchema = StudioAdminDevelopmentGrantInputSchema
export type StudioAdminSupportGrantInput = StudioAdminDevelopmentGrantInput

/**
 * Names the ledger item of the grant and the amount to take back. Whether the amount fits that
 * grant can't be checked here, as the request doesn't contain the granted amount.
 */
export const StudioAdminRevokeInputSchema = lazySchema(() =>
  z.strictObject({
    userId: StudioIdSchema,
    grantLedgerItemId: StudioUuidSchema,
    amountCredits: positiveAmount('A revoke must be positive.'),
    reason: reason(),
    idempotencyKey: StudioIdSchema,
  }),
)
export type StudioAdminRevokeInput = z.infer<typeof StudioAdminRevokeInputSchema>

export const StudioCreditGrantResultSchema = lazySchema(() =>
  z.strictObject({ account: StudioCreditAccountSchema, ledgerItem: StudioCreditLedgerItemSchema }),
)
export type StudioCreditGrantResult = z.infer<typeof StudioCreditGrantResultSchema>

// Monthly allowances

export const StudioCreditAllowancePlanSchema = lazySchema(() =>
  z.strictObject({
    schemaVersion: z.literal('studio.credit-allowance-plan.v1'),
    planId: StudioUuidSchema,
    userId: StudioIdSchema,
    amountCredits: StudioCreditAmountSchema,
    startMonth: StudioMonthSchema,
    endMonth: StudioMonthSchema.nullable(),
    active: z.boolean(),
    createdByUserId: z.string().min(1).max(128),
    updatedByUserId: z.string().min(1).max(128),
    stoppedAt: StudioTimestampSchema.nullable(),
    createdAt: StudioTimestampSchema,
    updatedAt: StudioTimestampSchema,
  }),
)
/**
 * The amount uses the plain schema, so a plan that is read may have an amount of "0", which a
 * request may not.
 */
export type StudioCreditAllowancePlan = z.infer<typeof StudioCreditAllowancePlanSchema>

/**
 * The plan and the current lot can be null independently of each other, so a user may have one
 * without the other. The usage is required, and its last time is null if there is none.
 */
export const StudioCreditAllowanceStatusSchema = lazySchema(() =>
  z.strictObject({
    schemaVersion: z.literal('studio.credit-allowance-status.v1'),
    userId: StudioIdSchema,
    name: z.string().max(200),
    email: z.string().min(3).max(320),
    plan: StudioCreditAllowancePlanSchema.nullable(),
    currentLot: z
      .strictObject({
        month: StudioMonthSchema,
        amountCredits: StudioCreditAmountSchema,
        remainingCredits: StudioCreditAmountSchema,
        expiresAt: StudioTimestampSchema,
        grantedAt: StudioTimestampSchema,
      })
      .nullable(),
    usage: z.strictObject({
      month: StudioMonthSchema,
      monthCapturedCredits: StudioCreditAmountSchema,
      totalCapturedCredits: StudioCreditAmountSchema,
      lastCapturedAt: StudioTimestampSchema.nullable(),
    }),
  }),
)
export type StudioCreditAllowanceStatus = z.infer<typeof StudioCreditAllowanceStatusSchema>

/**
 * Holds at most 500 users and has no cursor, so the response has no way to point to further ones.
 */
export const StudioCreditAllowanceListSchema = lazySchema(() =>
  z.strictObject({ month: StudioMonthSchema, items: z.array(StudioCreditAllowanceStatusSchema).max(500) }),
)
export type StudioCreditAllowanceList = z.infer<typeof StudioCreditAllowanceListSchema>

/**
 * Months are compared as text, which gives the right order because the year has four digits and
 * the month two: "2026-10" comes after "2026-09". A missing or null end month is replaced by the
 * start month for the comparison and so passes. An end month equal to the start month is valid
 * too.
 */
export const StudioAdminAllowancePlanInputSchema = lazySchema(() =>
  z
    .strictObject({
      userId: StudioIdSchema,
      amountCredits: positiveAmount('Allowance must be positive.').optional(),
      startMonth: StudioMonthSchema,
      endMonth: StudioMonthSchema.nullish(),
    })
    .refine(({ startMonth, endMonth }) => (endMonth ?? startMonth) >= startMonth, {
      error: 'End month must not precede start month.',
    }),
)
export type StudioAdminAllowancePlanInput = z.infer<typeof StudioAdminAllowancePlanInputSchema>

/**
 * Names only the user and no plan id, so the plan to stop must be found from the user.
 */
export const StudioAdminAllowanceStopInputSchema = lazySchema(() =>
  z.strictObject({ userId: StudioIdSchema }),
)
export type StudioAdminAllowanceStopInput = z.infer<typeof StudioAdminAllowanceStopInputSchema>

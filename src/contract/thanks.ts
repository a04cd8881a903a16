/*
 * Describes Thanks, the coins that a viewer sends with a message on an episode: the policy that
 * sets the amounts, the request, and the receipt. The request schemas are strict and bound their
 * coin amounts, while the schemas for stored data are looser. A policy edit is checked field by
 * field and then as a whole, by two range rules that divide the faulty cases between them.
 */
import { z } from 'zod'
import { clientAppVersionSchema } from './clientHeaders'
import { commentInput, communityAnchorInput } from './communityInputs'
import { DataModeSchema } from './envelope'
import { lazySchema } from './lazySchema'

/**
 * Used for amounts in requests only; a receipt may also hold 0 coins.
 */
const coins = () => z.int().min(1).max(2_147_483_647)

/**
 * The coin amounts that a viewer can send as Thanks. If `minimumCoins` and `maximumCoins` are set, any amount
 * between them is allowed too.
 */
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
export type ThanksPolicy = z.infer<typeof policy>

export const ThanksMessageStatusSchema = lazySchema(() =>
  z.enum(['PENDING', 'HELD', 'PUBLISHED', 'CANCELED', 'HIDDEN', 'DELETED']),
)
export type ThanksMessageStatus = z.infer<typeof ThanksMessageStatusSchema>

/**
 * The payment and the message have separate states, so a PAID receipt can carry a message that is
 * still HELD.
 */
export const ThanksReceiptSchema = lazySchema(() =>
  z.object({
    id: z.string(),
    creatorId: z.string(),
    workId: z.string(),
    episodeId: z.string(),
    creatorName: z.string(),
    workTitle: z.string(),
    episodeTitle: z.string(),
    coins: z.int().min(0),
    status: z.enum(['PAID', 'REFUNDED', 'DISPUTED', 'REVIEW_REQUIRED']),
    messageStatus: ThanksMessageStatusSchema,
    commentId: z.string().nullable(),
    messageError: z.string().nullable(),
    createdAt: z.string(),
    isTest: z.boolean(),
  }),
)
export type ThanksReceipt = z.infer<typeof ThanksReceiptSchema>

export const thanksInput = lazySchema(() =>
  z.strictObject({
    episodeId: z.guid(),
    /** The policy whose amounts the viewer saw. */
    policyId: z.guid(),
    coins: coins(),
    idempotencyKey: z.guid(),
    body: commentInput.shape.body,
    spoiler: z.boolean().default(false),
    anchor: communityAnchorInput.nullable().default(null),
  }),
)
/**
 * The input type lets callers leave out `spoiler` and `anchor`; parsing fills in false and null.
 */
export type ThanksInput = z.input<typeof thanksInput>

interface ThanksRange {
  amounts: readonly number[]
  minimumCoins?: number | null
  maximumCoins?: number | null
}

/**
 * Loose equality treats null and undefined alike. A minimum of 10 without a maximum gives false
 * === true, so the range is incomplete.
 */
const isRangeComplete = ({ minimumCoins, maximumCoins }: ThanksRange) =>
  (minimumCoins == null) === (maximumCoins == null)

/**
 * A missing bound passes here because `isRangeComplete` already reports it; otherwise one mistake
 * would give two messages. With bounds 10 and 100, the amounts [10, 200] fail because 200 is above
 * the maximum.
 */
function areAmountsInRange({ amounts, minimumCoins, maximumCoins }: ThanksRange): boolean {
  if (minimumCoins == null || maximumCoins == null) return true
  return (
    minimumCoins <= maximumCoins && amounts.every(amount => amount >= minimumCoins && amount <= maximumCoins)
  )
}

export const thanksPolicyInput = lazySchema(() =>
  z
    .strictObject({
      amounts: z
        .array(coins())
        .min(1)
        .max(24)
        .refine(amounts => new Set(amounts).size === amounts.length),
      enabled: z.boolean().default(true),
      minimumAppVersion: clientAppVersionSchema.nullish(),
      /** The id of the policy that was in force when the editor loaded the form. */
      expectedPolicyId: z.guid().optional(),
      minimumCoins: coins().nullish(),
      maximumCoins: coins().nullish(),
    })
    .refine(isRangeComplete, { error: 'THANKS_RANGE_INCOMPLETE' })
    .refine(areAmountsInRange, { error: 'THANKS_RANGE_INVALID' }),
)
export type ThanksPolicyInput = z.input<typeof thanksPolicyInput>

import { z } from 'zod'
import { clientAppVersionSchema } from './clientHeaders'
import { commentInput, communityAnchorInput } from './communityInputs'
import { lazySchema } from './lazySchema'

const coins = () => z.int().min(1).max(2_147_483_647)

/** The attempt that the service opened, and the finished check of the identity service. */
export const adultVerificationCompleteInput = lazySchema(() =>
  z.strictObject({
    merchantUid: z.string().regex(/^vordaav_[a-f0-9]{32}$/),
    impUid: z.string().regex(/^[A-Za-z0-9._-]{8,128}$/),
  }),
)
export type AdultVerificationCompleteInput = z.infer<typeof adultVerificationCompleteInput>

export const adultVerificationDeclarationInput = lazySchema(() =>
  z.strictObject({ confirmed: z.literal(true) }),
)
export type AdultVerificationDeclarationInput = z.infer<typeof adultVerificationDeclarationInput>

export const thanksInput = lazySchema(() =>
  z.strictObject({
    episodeId: z.guid(),
    /** The policy whose amounts the viewer was offered. */
    policyId: z.guid(),
    coins: coins(),
    idempotencyKey: z.guid(),
    body: commentInput.shape.body,
    spoiler: z.boolean().default(false),
    anchor: communityAnchorInput.nullable().default(null),
  }),
)
export type ThanksInput = z.input<typeof thanksInput>

interface ThanksRange {
  amounts: readonly number[]
  minimumCoins?: number | null
  maximumCoins?: number | null
}

const rangeIsWhole = ({ minimumCoins, maximumCoins }: ThanksRange) =>
  (minimumCoins == null) === (maximumCoins == null)

function rangeHoldsAmounts({ amounts, minimumCoins, maximumCoins }: ThanksRange): boolean {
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
      /** The policy that the editor believes to be in force. */
      expectedPolicyId: z.guid().optional(),
      minimumCoins: coins().nullish(),
      maximumCoins: coins().nullish(),
    })
    .refine(rangeIsWhole, { error: 'THANKS_RANGE_INCOMPLETE' })
    .refine(rangeHoldsAmounts, { error: 'THANKS_RANGE_INVALID' }),
)
export type ThanksPolicyInput = z.input<typeof thanksPolicyInput>

export const recordViewInput = lazySchema(() =>
  z.strictObject({
    targetKind: z.enum(['EPISODE', 'CLIP']),
    targetId: z.guid(),
    /** Counts one viewer once: the account's id, or a guest's key kept on the device. */
    viewerKey: z.string().min(8).max(200),
    client: z.enum(['WEB', 'IOS', 'ANDROID']).optional(),
  }),
)
export type RecordViewInput = z.infer<typeof recordViewInput>

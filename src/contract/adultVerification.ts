import { z } from 'zod'
import { lazySchema } from './lazySchema'

/**
 * Sent when the identity provider has checked the viewer's age. `merchantUid` is the service's id for this
 * check, `impUid` the provider's.
 */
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

export const AdultVerificationStatusSchema = lazySchema(() =>
  z.object({
    verified: z.boolean(),
    verifiedAt: z.string().nullable(),
    available: z.boolean(),
    method: z.enum(['PORTONE', 'DECLARATION']).nullish(),
    requiredMethod: z.enum(['PORTONE', 'DECLARATION']).optional(),
    expiresAt: z.string().nullish(),
    minimumAge: z.int().positive().optional(),
    /** The name and birth date that the check confirmed, partly replaced by asterisks. */
    identity: z
      .object({
        maskedName: z.string().min(1).includes('*'),
        maskedBirthDate: z.string().regex(/^(?:\d{3}|\*{3})\*\.\*\*\.\*\*$/),
      })
      .nullish(),
    restriction: z.enum(['UNDERAGE', 'BLOCKED', 'RECHECK_REQUIRED']).nullish(),
  }),
)
export type AdultVerificationStatus = z.infer<typeof AdultVerificationStatusSchema>

/** What the identity provider's page needs to check the viewer's age. */
export const AdultVerificationStartSchema = lazySchema(() =>
  z.object({
    merchantUid: z.string().regex(/^vordaav_[a-f0-9]{32}$/),
    impCode: z.string(),
    channelKey: z.string().optional(),
    expiresAt: z.string(),
  }),
)
export type AdultVerificationStart = z.infer<typeof AdultVerificationStartSchema>

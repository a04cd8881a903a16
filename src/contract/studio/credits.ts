/*
 * Defines the strict Zod schemas for a user's credits: the account with its gift lots, the ledger
 * entries behind it, and the small messages about gifts. A `giftLotId` from the account goes back
 * in the input that marks a gift as seen, and ledger entries travel in pages. Each type is
 * inferred from its schema, so a field is changed in one place only. As the objects are strict, a
 * new field fails to parse until its schema lists it.
 */
import { z } from 'zod'
import { lazySchema } from '../lazySchema'
import { StudioCreditAmountSchema } from './creditAmount'
import { StudioIdSchema, StudioTimestampSchema, StudioUuidSchema } from './values'

/**
 * `gifts` is required but may be empty. An ordinary gift leaves `kind` out, because null fails.
 * Each amount is checked on its own, so the code that builds an account must make the totals
 * agree.
 */
export const StudioCreditAccountSchema = lazySchema(() =>
  z.strictObject({
    schemaVersion: z.literal('studio.credit-account.v1'),
    gifts: z.array(
      z.strictObject({
        giftLotId: StudioUuidSchema,
        amountCredits: StudioCreditAmountSchema,
        remainingCredits: StudioCreditAmountSchema,
        expiresAt: StudioTimestampSchema,
        /** When the user closed the card that announces the gift. */
        cardSeenAt: StudioTimestampSchema.nullable(),
        kind: z.literal('PROMOTION').optional(),
      }),
    ),
    accountId: StudioIdSchema,
    userId: StudioIdSchema,
    availableCredits: StudioCreditAmountSchema,
    reservedCredits: StudioCreditAmountSchema,
    totalCredits: StudioCreditAmountSchema,
    createdAt: StudioTimestampSchema,
    updatedAt: StudioTimestampSchema,
  }),
)
export type StudioCreditAccount = z.infer<typeof StudioCreditAccountSchema>

/**
 * Carries no user and no time, so both must come from elsewhere than the body.
 */
export const StudioCreditGiftSeenInputSchema = lazySchema(() =>
  z.strictObject({ giftLotId: StudioUuidSchema }),
)
export type StudioCreditGiftSeenInput = z.infer<typeof StudioCreditGiftSeenInputSchema>

/**
 * Zero is a valid result, for a sweep that found nothing to expire.
 */
export const StudioCreditGiftSweepSchema = lazySchema(() => z.strictObject({ expiredLots: z.int().min(0) }))
export type StudioCreditGiftSweep = z.infer<typeof StudioCreditGiftSweepSchema>

/** One change to the credits of an account. */
export const StudioCreditLedgerItemSchema = lazySchema(() =>
  z.strictObject({
    schemaVersion: z.literal('studio.credit-ledger-item.v1'),
    ledgerItemId: StudioIdSchema,
    accountId: StudioIdSchema,
    userId: StudioIdSchema,
    gift: z.boolean().optional(),
    allowance: z.boolean().optional(),
    kind: z.enum([
      'ADMIN_DEVELOPMENT_GRANT',
      'ADMIN_SUPPORT_GRANT',
      'ADMIN_SUPPORT_REVOKE',
      'GIFT_EXPIRE',
      'RESERVE',
      'CAPTURE',
      'RELEASE',
      'PURCHASE_GRANT',
      'PURCHASE_REVOKE',
    ]),
    amountCredits: StudioCreditAmountSchema,
    revocableCredits: StudioCreditAmountSchema.optional(),
    grantLedgerItemId: StudioIdSchema.nullable(),
    reservationId: StudioIdSchema.nullable(),
    jobId: StudioIdSchema.nullable(),
    /**
     * Not `StudioIdempotencyKeySchema`, because entries that the service itself creates may have shorter
     * keys.
     */
    idempotencyKey: StudioIdSchema,
    reason: z.string().min(1).max(1024).nullable(),
    createdAt: StudioTimestampSchema,
  }),
)
/**
 * `grantLedgerItemId`, `reservationId`, `jobId` and `reason` must be present, with null where they
 * don't apply, while `gift`, `allowance` and `revocableCredits` are left out instead.
 */
export type StudioCreditLedgerItem = z.infer<typeof StudioCreditLedgerItemSchema>

/**
 * An empty ledger is `{ items: [], nextCursor: null }`. Leaving `nextCursor` out fails.
 */
export const StudioCreditLedgerPageSchema = lazySchema(() =>
  z.strictObject({
    items: z.array(StudioCreditLedgerItemSchema).max(100),
    nextCursor: StudioUuidSchema.nullable(),
  }),
)
export type StudioCreditLedgerPage = z.infer<typeof StudioCreditLedgerPageSchema>

/*
 * Describes buying credits by card or by bank transfer. An order is created from an amount in US
 * cents, and the order itself then carries the cents, the won amount and the exchange rate side by
 * side. For bank transfers, the staff's view extends the user's order with review details, and
 * staff decide through approve, reject and revoke inputs. Rejection borrows its deposit fields
 * from approval, so the two stay in step.
 */
import { z } from 'zod'
import {
  CustomerKeySchema,
  PaymentConfirmInputSchema,
  PaymentFailInputSchema,
  TestWidgetKeySchema,
} from '../cardPayments'
import { lazySchema } from '../lazySchema'
import { StudioCreditAmountSchema } from './creditAmount'
import {
  PRINTABLE_PATTERN,
  StudioIdempotencyKeySchema,
  StudioTimestampSchema,
  integerTextUpTo,
} from './values'

/**
 * Refuses zero, negatives and fractions, so amounts and rates are whole numbers of at least 1.
 */
const positive = () => z.int().min(1)
/**
 * Null stands for no code; an empty string is refused.
 */
const failureCode = () => z.string().min(1).max(64).nullable()

/** Whole dollars from 5 to 1000, in cents. */
const purchaseUsdCents = () => z.int().min(500).max(100_000).multipleOf(100)

/**
 * Trimming comes first, so text of spaces alone becomes empty and fails, the length limit counts
 * the trimmed text, and the parsed value is the trimmed one.
 */
const line = (max: number) => z.string().trim().min(1).max(max).regex(PRINTABLE_PATTERN)

// Card payments

export const STUDIO_TOSS_ORDER_STATUSES = Object.freeze([
  'PENDING',
  'CONFIRMING',
  'PAID',
  'FAILED',
  'CANCELED',
] as const)

/**
 * providerMode has one permitted value, so a configuration for another mode does not parse.
 */
export const StudioTossConfigSchema = lazySchema(() =>
  z.strictObject({
    clientKey: TestWidgetKeySchema,
    customerKey: CustomerKeySchema,
    providerMode: z.literal('TEST'),
    grantsCredits: z.boolean(),
    krwPerUsd: positive(),
  }),
)
export type StudioTossConfig = z.infer<typeof StudioTossConfigSchema>

/**
 * The buyer sends only cents: 1300 passes, 1250 is not a whole dollar, and 400 is below the
 * minimum. The won amount and the rate first appear in the order.
 */
export const StudioTossOrderCreateInputSchema = lazySchema(() =>
  z.strictObject({ amountUsdCents: purchaseUsdCents(), idempotencyKey: StudioIdempotencyKeySchema }),
)
export type StudioTossOrderCreateInput = z.infer<typeof StudioTossOrderCreateInputSchema>

/**
 * `status` and `credited` are separate, and no rule links them, so PAID alone does not show that
 * credits were added. The nullable fields must still be present as keys. The schema checks
 * amountKrw and krwPerUsd one by one, not against each other.
 */
export const StudioTossOrderSchema = lazySchema(() =>
  z.strictObject({
    orderId: z.guid(),
    status: z.enum(STUDIO_TOSS_ORDER_STATUSES),
    orderName: z.string().min(1).max(100),
    amountUsdCents: positive(),
    amountKrw: positive(),
    krwPerUsd: positive(),
    credits: StudioCreditAmountSchema,
    grantsCredits: z.boolean(),
    credited: z.boolean(),
    invoiceNumber: z.string().nullable(),
    creditsExpireAt: StudioTimestampSchema.nullable(),
    method: z.string().min(1).max(32).nullable(),
    receiptUrl: z.url().max(2048).nullable(),
    failureCode: failureCode(),
    approvedAt: StudioTimestampSchema.nullable(),
    createdAt: StudioTimestampSchema,
  }),
)
export type StudioTossOrder = z.infer<typeof StudioTossOrderSchema>

/**
 * Gives the card payment bodies studio names while their rules stay defined in one place.
 */
export {
  PaymentConfirmInputSchema as StudioTossConfirmInputSchema,
  PaymentFailInputSchema as StudioTossFailInputSchema,
}

// Bank transfers

export const STUDIO_BANK_TRANSFER_STATUSES = Object.freeze([
  'PENDING',
  'CONFIRMING',
  'PAID',
  'FAILED',
  'CANCELED',
  'EXPIRED',
] as const)

/**
 * `as const` keeps the literal texts, which lets `z.enum` infer a union of these reasons instead
 * of plain string.
 */
export const STUDIO_BANK_TRANSFER_REJECT_REASONS = Object.freeze([
  'DEPOSIT_NOT_FOUND',
  'AMOUNT_MISMATCH',
  'DEPOSITOR_MISMATCH',
  'LATE_DEPOSIT',
  'OTHER',
] as const)

/**
 * The depositor name may have 20 characters here, although the order and the approval accept up to
 * 40.
 */
export const StudioBankTransferOrderCreateInputSchema = lazySchema(() =>
  z.strictObject({
    amountUsdCents: purchaseUsdCents(),
    depositorName: line(20),
    idempotencyKey: StudioIdempotencyKeySchema,
  }),
)
export type StudioBankTransferOrderCreateInput = z.infer<typeof StudioBankTransferOrderCreateInputSchema>

/**
 * depositCode is text so that leading zeros survive, as in '0042'. An account number starts with a
 * digit and has 6 to 30 characters, with hyphens allowed after the first. confirmedAmountKrw can
 * be 0 as well as null, so test it against null rather than for truthiness.
 */
export const StudioBankTransferOrderSchema = lazySchema(() =>
  z.strictObject({
    orderId: z.guid(),
    status: z.enum(STUDIO_BANK_TRANSFER_STATUSES),
    amountUsdCents: positive(),
    amountKrw: positive(),
    krwPerUsd: positive(),
    credits: StudioCreditAmountSchema,
    depositorName: z.string().min(1).max(40),
    depositCode: z.string().regex(/^\d{4}$/),
    depositDueAt: StudioTimestampSchema,
    /** The bank account that the user pays into. */
    account: z.strictObject({
      bank: z.string().min(1).max(40),
      accountNumber: z.string().regex(/^\d[\d-]{5,29}$/),
      holder: z.string().min(1).max(40),
    }),
    depositReportedAt: StudioTimestampSchema.nullable(),
    credited: z.boolean(),
    invoiceNumber: z.string().nullable(),
    creditsExpireAt: StudioTimestampSchema.nullable(),
    approvedAt: StudioTimestampSchema.nullable(),
    failureCode: failureCode(),
    confirmedAmountKrw: z.int().min(0).nullable(),
    revokedCredits: StudioCreditAmountSchema,
    createdAt: StudioTimestampSchema,
    updatedAt: StudioTimestampSchema,
  }),
)
export type StudioBankTransferOrder = z.infer<typeof StudioBankTransferOrderSchema>

// Bank transfers as staff review them

export const StudioPersonSchema = lazySchema(() =>
  z.strictObject({ userId: z.string(), name: z.string(), email: z.string() }),
)
export type StudioPerson = z.infer<typeof StudioPersonSchema>

/**
 * One entry in the `revokes` of a staff order. An order can have several, each with its own
 * amount, and revokedBy may be null.
 */
export const StudioBankTransferRevokeSchema = lazySchema(() =>
  z.strictObject({
    ledgerItemId: z.guid(),
    amountCredits: StudioCreditAmountSchema,
    reason: z.string(),
    revokedAt: StudioTimestampSchema,
    revokedBy: StudioPersonSchema.nullable(),
  }),
)
export type StudioBankTransferRevoke = z.infer<typeof StudioBankTransferRevokeSchema>

/**
 * Because this extends the user's order, a field added there appears here as well. The reverse
 * does not hold: the user's schema is strict and refuses staff fields such as reviewNote.
 * reviewedByUserId and reviewer are nullable separately, so an id can be present without the
 * person's details.
 */
export const StudioBankTransferAdminOrderSchema = lazySchema(() =>
  StudioBankTransferOrderSchema.extend({
    walletUserId: z.string().min(1).max(128),
    workspace: z.strictObject({ kind: z.enum(['PERSONAL', 'TEAM']), name: z.string() }),
    requester: StudioPersonSchema.nullable(),
    confirmedDepositorName: z.string().nullable(),
    confirmedDepositedAt: StudioTimestampSchema.nullable(),
    reviewedByUserId: z.string().nullable(),
    reviewedAt: StudioTimestampSchema.nullable(),
    reviewNote: z.string().nullable(),
    reviewer: StudioPersonSchema.nullable(),
    /** Why staff accepted a bank deposit that had already been counted for another order. */
    depositReuseReason: z.string().nullable(),
    refundDue: z.boolean(),
    revocableCredits: StudioCreditAmountSchema.nullable(),
    revokes: z.array(StudioBankTransferRevokeSchema),
  }),
)
export type StudioBankTransferAdminOrder = z.infer<typeof StudioBankTransferAdminOrderSchema>

/**
 * `confirming` is a count of its own and can be larger than the number of items on the page.
 */
export const StudioBankTransferAdminPageSchema = lazySchema(() =>
  z.strictObject({
    items: z.array(StudioBankTransferAdminOrderSchema),
    nextCursor: z.guid().nullable(),
    /** Number of orders that wait for confirmation. */
    confirming: z.int().min(0),
  }),
)
export type StudioBankTransferAdminPage = z.infer<typeof StudioBankTransferAdminPageSchema>

/**
 * 'ALL' is added here because it is a filter and not a status an order can have. `limit` is text
 * with a highest value of 50. A blank `q` is refused after trimming, so leave it out to search
 * without one.
 */
export const StudioBankTransferAdminQuerySchema = lazySchema(() =>
  z.strictObject({
    status: z.enum([...STUDIO_BANK_TRANSFER_STATUSES, 'ALL']).optional(),
    limit: integerTextUpTo(50).optional(),
    cursor: z.guid().optional(),
    q: z.string().trim().min(1).max(40).optional(),
  }),
)
export type StudioBankTransferAdminQuery = z.infer<typeof StudioBankTransferAdminQuerySchema>

/**
 * Has no cursor, unlike the page above, so the whole result comes in one list.
 */
export const StudioBankTransferSimilarSchema = lazySchema(() =>
  z.strictObject({ items: z.array(StudioBankTransferAdminOrderSchema) }),
)
export type StudioBankTransferSimilar = z.infer<typeof StudioBankTransferSimilarSchema>

/**
 * The highest deposit, 2,000,000,000 won, still fits a signed 32-bit integer. confirmStatus takes
 * only three of the statuses, so CONFIRMING, PAID and FAILED are refused there. The note and the
 * reuse reason have no minimum length and may be empty after trimming.
 */
export const StudioBankTransferApproveInputSchema = lazySchema(() =>
  z.strictObject({
    depositAmountKrw: z.int().min(1).max(2_000_000_000),
    depositorName: line(40),
    depositedAt: StudioTimestampSchema,
    note: z.string().trim().max(1000).optional(),
    confirmStatus: z.enum(['PENDING', 'CANCELED', 'EXPIRED']).optional(),
    depositReuseReason: z.string().trim().max(500).optional(),
  }),
)
export type StudioBankTransferApproveInput = z.infer<typeof StudioBankTransferApproveInputSchema>

export const StudioBankTransferRejectInputSchema = lazySchema(() => {
  // Taking the fields from the approval means that a changed limit on amount, name or time applies
  // to both decisions.
  const deposit = StudioBankTransferApproveInputSchema.shape
  // Only `reason` is required, so `{ reason: 'DEPOSIT_NOT_FOUND' }` is a complete body.
  // depositReuseReason is already optional in the approval and needs no wrapping. The note has its
  // own rule here and, unlike the approval's, is not trimmed.
  return z.strictObject({
    reason: z.enum(STUDIO_BANK_TRANSFER_REJECT_REASONS),
    note: z.string().max(1000).optional(),
    depositAmountKrw: deposit.depositAmountKrw.optional(),
    depositorName: deposit.depositorName.optional(),
    depositedAt: deposit.depositedAt.optional(),
    depositReuseReason: deposit.depositReuseReason,
  })
})
export type StudioBankTransferRejectInput = z.infer<typeof StudioBankTransferRejectInputSchema>

/**
 * The amount is stated explicitly instead of being implied by the order, and the reason must have
 * text left after trimming.
 */
export const StudioBankTransferRevokeInputSchema = lazySchema(() =>
  z.strictObject({
    amountCredits: StudioCreditAmountSchema,
    reason: line(500),
    idempotencyKey: StudioIdempotencyKeySchema,
  }),
)
export type StudioBankTransferRevokeInput = z.infer<typeof StudioBankTransferRevokeInputSchema>

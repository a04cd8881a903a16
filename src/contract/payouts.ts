/*
 * Sets the shape of the data that creators and staff exchange about payouts, checked at run time
 * with zod. A creator's form follows `payoutProfileFields` and is read back as
 * `PayoutProfileSchema`; staff decide on it with `reviewPayoutProfileInput`. An amount enters
 * through `createPayoutRequestInput` and is read back as `PayoutRequestSchema`, which staff settle
 * through the complete or fail input. The staff shapes extend the creator shapes, so a field
 * changed there changes in both. Objects are strict: an unknown key fails the parse, so sender and
 * reader must agree on a new field.
 */
import { z } from 'zod'
import { UiLocaleSchema } from './languages'
import { lazySchema } from './lazySchema'
import { SettlementMonthSchema } from './settlement'

export const PAYOUT_PROFILE_STATUSES = ['SUBMITTED', 'APPROVED', 'REJECTED', 'HELD_OVERSEAS'] as const
/**
 * Also the keys of `PAYOUT_REJECT_FIELDS_BY_PAYEE`: a type added here doesn't compile until that
 * table has a list for it.
 */
export const PAYOUT_PAYEE_TYPES = ['INDIVIDUAL', 'CORPORATE'] as const
export const PAYOUT_REQUEST_STATUSES = ['REQUESTED', 'CANCELED', 'PAID', 'FAILED'] as const
/**
 * Shared by `failPayoutRequestInput` and `PayoutRequestSchema`, so a reason that staff can give
 * can also be read back.
 */
export const PAYOUT_FAILURE_REASONS = [
  'ACCOUNT_CLOSED',
  'ACCOUNT_MISMATCH',
  'BANK_REJECTED',
  'OTHER',
] as const

/** The parts of a payout profile that a reviewer can mark as wrong. */
export const PAYOUT_REJECT_FIELDS = [
  'legalName',
  'residentNumber',
  'bankAccount',
  'idDocument',
  'bankbook',
  'businessNumber',
  'representativeName',
  'invoiceEmail',
  'businessRegistration',
] as const

/**
 * `satisfies` makes the compiler check that both payee types have a list and that its names occur
 * in `PAYOUT_REJECT_FIELDS`, while `as const` keeps the exact names in the type. The schemas below
 * check against the full list, because a rejection doesn't carry the payee type.
 */
export const PAYOUT_REJECT_FIELDS_BY_PAYEE = {
  INDIVIDUAL: ['legalName', 'residentNumber', 'bankAccount', 'idDocument', 'bankbook'],
  CORPORATE: [
    'legalName',
    'businessNumber',
    'representativeName',
    'invoiceEmail',
    'bankAccount',
    'businessRegistration',
    'bankbook',
  ],
} as const satisfies Record<
  (typeof PAYOUT_PAYEE_TYPES)[number],
  readonly (typeof PAYOUT_REJECT_FIELDS)[number][]
>

/** The banks that the payout form lists. A profile may also name another bank. */
export const PAYOUT_BANK_NAMES = Object.freeze([
  '국민은행',
  '신한은행',
  '우리은행',
  '하나은행',
  '농협은행',
  '기업은행',
  'SC제일은행',
  '씨티은행',
  '카카오뱅크',
  '토스뱅크',
  '케이뱅크',
  '수협은행',
  '대구은행',
  '부산은행',
  '경남은행',
  '광주은행',
  '전북은행',
  '제주은행',
  '새마을금고',
  '신협',
  '우체국',
  '산업은행',
] as const)

export const PayoutCountrySchema = lazySchema(() => z.enum(['KR', 'JP', 'US', 'OTHER']))
export type PayoutCountry = z.infer<typeof PayoutCountrySchema>

/**
 * Dollar amounts stay text, which avoids the rounding of binary fractions. The pattern wants
 * exactly four decimals, no sign and no needless leading zero: '0.0000' and '12.5000' pass, while
 * '12.5', '012.5000' and '-1.0000' fail.
 */
const usd = () =>
  z
    .string()
    .max(40)
    .regex(/^(0|[1-9]\d*)\.\d{4}$/)
/**
 * Won amounts are whole numbers from 0, so 0.5 and -1 fail. Inputs add their own upper limit with
 * `.max`.
 */
const won = () => z.int().min(0)
const personName = () => z.string().max(60)
const bankText = () => z.string().max(40)
/**
 * An empty text passes. Null passes only where a schema adds `.nullable()`.
 */
const note = () => z.string().max(300)
/**
 * The cap follows the length of the list, so there is room to name each of the nine fields once.
 * Duplicates aren't refused, and neither is an empty list; `reviewPayoutProfileInput` adds its own
 * rule for that.
 */
const rejectFields = () => z.array(z.enum(PAYOUT_REJECT_FIELDS)).max(PAYOUT_REJECT_FIELDS.length)

/**
 * Both keys must be present. A rejection without a text has `message: null`, not a missing key.
 */
export const PayoutRejectionSchema = lazySchema(() =>
  z.strictObject({
    fields: rejectFields(),
    message: note().nullable(),
  }),
)
export type PayoutRejection = z.infer<typeof PayoutRejectionSchema>

/** A new bank account that is waiting for its review, or was rejected. */
export const PayoutPendingAccountSchema = lazySchema(() =>
  z.strictObject({
    status: z.enum(['SUBMITTED', 'REJECTED']),
    bankName: bankText(),
    accountMasked: bankText(),
    submittedAt: z.iso.datetime(),
    reviewDueOn: z.iso.date(),
    message: note().nullable(),
  }),
)
export type PayoutPendingAccount = z.infer<typeof PayoutPendingAccountSchema>

/**
 * Keys marked nullable must be sent, with null for no value, while optional ones may be left out.
 * `payeeType` accepts only 'CORPORATE' here, so a profile sent with 'INDIVIDUAL' fails, although
 * the form in `payoutProfileFields` accepts that value.
 */
export const PayoutProfileSchema = lazySchema(() =>
  z.strictObject({
    id: z.guid(),
    status: z.enum(PAYOUT_PROFILE_STATUSES),
    country: PayoutCountrySchema,
    legalName: personName(),
    /** Absent for an individual. */
    payeeType: z.literal('CORPORATE').optional(),
    businessNumber: z.string().max(12).optional(),
    representativeName: personName().optional(),
    invoiceEmail: z.string().max(254).optional(),
    residentNumberMasked: z.string().max(20).nullable(),
    bankName: bankText().nullable(),
    accountMasked: bankText().nullable(),
    submittedAt: z.iso.datetime(),
    reviewDueOn: z.iso.date().nullable(),
    reviewedAt: z.iso.datetime().nullable(),
    rejection: PayoutRejectionSchema.nullable(),
    /** When the copies of the documents were destroyed. */
    documentsPurgedAt: z.iso.datetime().nullable(),
    pendingAccount: PayoutPendingAccountSchema.nullable(),
  }),
)
export type PayoutProfile = z.infer<typeof PayoutProfileSchema>

/**
 * The schema doesn't link `status` to the other fields: a request with status 'PAID' and a null
 * `paidAt` still parses. Code that needs a date or an amount must therefore handle null, whatever
 * the status. `vatKrw` may be null or missing; the other won amounts must be sent, even as null.
 */
export const PayoutRequestSchema = lazySchema(() =>
  z.strictObject({
    id: z.guid(),
    status: z.enum(PAYOUT_REQUEST_STATUSES),
    amountUsd: usd(),
    cycleMonth: SettlementMonthSchema,
    requestedAt: z.iso.datetime(),
    cancelableUntil: z.iso.datetime(),
    canceledAt: z.iso.datetime().nullable(),
    bankName: bankText(),
    accountMasked: bankText(),
    krwPerUsd: z.string().max(20).nullable(),
    grossKrw: won().nullable(),
    incomeTaxKrw: won().nullable(),
    localTaxKrw: won().nullable(),
    /** Absent for an individual. */
    payeeType: z.literal('CORPORATE').optional(),
    vatKrw: won().nullish(),
    feeKrw: won().nullable(),
    netKrw: won().nullable(),
    paidAt: z.iso.datetime().nullable(),
    failedAt: z.iso.datetime().nullable(),
    failureReason: z.enum(PAYOUT_FAILURE_REASONS).nullable(),
    returnFeeKrw: won().nullable(),
  }),
)
export type PayoutRequest = z.infer<typeof PayoutRequestSchema>

/**
 * The first three days are calendar dates without a time. `cancelableUntil` is an instant in UTC:
 * zod's default wants a final Z and refuses an offset such as +09:00.
 */
export const PayoutCycleSchema = lazySchema(() =>
  z.strictObject({
    cycleMonth: SettlementMonthSchema,
    requestDeadline: z.iso.date(),
    payoutOpensOn: z.iso.date(),
    payoutClosesOn: z.iso.date(),
    cancelableUntil: z.iso.datetime(),
  }),
)
export type PayoutCycle = z.infer<typeof PayoutCycleSchema>

/**
 * The balance amounts are checked one by one for their format, and nothing here compares them with
 * each other. A list of 121 requests fails the whole parse instead of being cut, so the sender has
 * to limit it to 120.
 */
export const ChannelPayoutSchema = lazySchema(() =>
  z.strictObject({
    channelId: z.guid(),
    asOf: z.iso.datetime(),
    earningsStarted: z.boolean(),
    profile: PayoutProfileSchema.nullable(),
    balance: z.strictObject({
      confirmedUsd: usd(),
      statementMonth: SettlementMonthSchema.nullable(),
      reservedUsd: usd(),
      paidUsd: usd(),
      availableUsd: usd(),
      minimumUsd: usd(),
      estimatedUsd: usd().nullable(),
    }),
    cycle: PayoutCycleSchema,
    estimate: z.strictObject({
      krwPerUsd: z.string().max(20).nullable(),
      rateDate: z.iso.date().nullable(),
      returnFeeKrw: won(),
    }),
    reviewBusinessDays: z.int().min(1),
    requests: z.array(PayoutRequestSchema).max(120),
  }),
)
export type ChannelPayout = z.infer<typeof ChannelPayoutSchema>

/**
 * `queries.ts` uses this one schema for several payout operations, so a key added here becomes
 * valid for all of them.
 */
export const payoutQuerySchema = lazySchema(() => z.strictObject({ locale: UiLocaleSchema.optional() }))
export type PayoutQuery = z.infer<typeof payoutQuerySchema>

/** The message that welcomes a creator after the first publication. It links to the payout registration. */
export const CreatorWelcomeSchema = lazySchema(() =>
  z.strictObject({
    work: z.strictObject({ id: z.guid(), title: z.string(), slug: z.string() }).nullable(),
    dismissed: z.boolean(),
  }),
)
export type CreatorWelcome = z.infer<typeof CreatorWelcomeSchema>

/*
 * The text fields of the forms for a payout profile and for a new bank account, without the uploaded
 * documents.
 */

export const payoutProfileFields = lazySchema(() =>
  z.strictObject({
    country: PayoutCountrySchema,
    payeeType: z.enum(PAYOUT_PAYEE_TYPES).optional(),
    legalName: personName().min(1),
    residentNumber: z.string().max(20).optional(),
    bankName: bankText().optional(),
    accountNumber: z.string().max(30).optional(),
    businessNumber: z.string().max(20).optional(),
    representativeName: personName().optional(),
    invoiceEmail: z.string().max(254).optional(),
    consentPrivacy: z.literal('true'),
    consentTax: z.literal('true').optional(),
    consentPolicy: z.literal('true'),
  }),
)
/**
 * The consents are the text 'true', not a boolean, and any other text fails. `legalName` needs at
 * least one character, but the fields that depend on the payee type or country are merely optional
 * here: the schema doesn't check which combination is complete.
 */
export type PayoutProfileFields = z.infer<typeof payoutProfileFields>

/**
 * Both fields are required and not empty, unlike in `payoutProfileFields`, where a profile may
 * come without a bank account.
 */
export const payoutAccountFields = lazySchema(() =>
  z.strictObject({
    bankName: bankText().min(1),
    accountNumber: z.string().min(1).max(30),
  }),
)
export type PayoutAccountFields = z.infer<typeof payoutAccountFields>

/**
 * `amountUsd` is checked only for a length of 1 to 14 and stays text. It need not have the four
 * decimals of `usd()`: '12.5' passes. Whoever receives it still has to read it as an amount.
 */
export const createPayoutRequestInput = lazySchema(() =>
  z.strictObject({
    amountUsd: z.string().min(1).max(14),
    requestKey: z.guid(),
  }),
)
export type CreatePayoutRequestInput = z.infer<typeof createPayoutRequestInput>

/**
 * The body must be an object without keys.
 */
export const cancelPayoutRequestInput = lazySchema(() => z.strictObject({}))

/* Used by the service's staff to review profiles, pay creators and export payments. */

export const AdminPayoutDocumentSchema = lazySchema(() =>
  z.strictObject({
    id: z.guid(),
    kind: z.enum(['ID_DOCUMENT', 'BANKBOOK', 'BUSINESS_REGISTRATION']),
    purpose: z.enum(['PROFILE', 'ACCOUNT_CHANGE']),
    mime: z.string().max(40),
    uploadedAt: z.iso.datetime(),
    purgeAfter: z.iso.datetime().nullable(),
    purgedAt: z.iso.datetime().nullable(),
  }),
)
export type AdminPayoutDocument = z.infer<typeof AdminPayoutDocumentSchema>

/**
 * `extend` keeps the strictness of `PayoutProfileSchema`. The added keys are valid only here; the
 * creator's schema refuses a profile that still carries `documents`.
 */
export const AdminPayoutProfileSchema = lazySchema(() =>
  PayoutProfileSchema.extend({
    channelId: z.guid(),
    channelName: z.string().max(200),
    documents: z.array(AdminPayoutDocumentSchema).max(20),
  }),
)
export type AdminPayoutProfile = z.infer<typeof AdminPayoutProfileSchema>

/**
 * Replaces the `returnFeeKrw` of the base, which may be null, with one that must be a number. A
 * request without a return fee needs 0 here.
 */
export const AdminPayoutRequestSchema = lazySchema(() =>
  PayoutRequestSchema.extend({
    channelId: z.guid(),
    channelName: z.string().max(200),
    legalName: personName(),
    returnFeeKrw: won(),
  }),
)
export type AdminPayoutRequest = z.infer<typeof AdminPayoutRequestSchema>

/**
 * The limits refuse and don't shorten: 501 reviews make the whole answer invalid. The sender must
 * cut its lists to 500, 100 and 2000 entries.
 */
export const AdminPayoutsSchema = lazySchema(() =>
  z.strictObject({
    asOf: z.iso.datetime(),
    cycle: PayoutCycleSchema,
    reviews: z.array(AdminPayoutProfileSchema).max(500),
    recent: z.array(AdminPayoutProfileSchema).max(100),
    requests: z.array(AdminPayoutRequestSchema).max(2000),
    totals: z.strictObject({
      requested: z.int(),
      requestedUsd: usd(),
      paid: z.int(),
      paidNetKrw: won(),
      failed: z.int(),
    }),
    keyConfigured: z.boolean(),
  }),
)
export type AdminPayouts = z.infer<typeof AdminPayoutsSchema>

export const adminPayoutsQuerySchema = lazySchema(() =>
  z.strictObject({ cycle: SettlementMonthSchema.optional(), locale: UiLocaleSchema.optional() }),
)
export type AdminPayoutsQuery = z.infer<typeof adminPayoutsQuerySchema>

/**
 * `cycle` is required for an export, while `adminPayoutsQuerySchema` lets it be left out.
 */
export const adminPayoutExportQuerySchema = lazySchema(() =>
  z.strictObject({
    cycle: SettlementMonthSchema,
    kind: z.enum(['transfer', 'tax']),
    locale: UiLocaleSchema.optional(),
  }),
)
export type AdminPayoutExportQuery = z.infer<typeof adminPayoutExportQuerySchema>

/**
 * The defaults are filled in before `refine` runs, so `fields.length` can be read even if the key
 * was missing. For example, { decision: 'REJECT', message: 'Blurred' } gets `fields: []`, its
 * length 0 fails the rule, and the error has an empty path because it belongs to the whole object.
 * An approval passes with or without fields.
 */
export const reviewPayoutProfileInput = lazySchema(() =>
  z
    .strictObject({
      decision: z.enum(['APPROVE', 'REJECT']),
      fields: rejectFields().default([]),
      message: note().nullable().default(null),
    })
    .refine(({ decision, fields }) => decision === 'APPROVE' || fields.length > 0, {
      error: 'a rejection names at least one field',
    }),
)
/**
 * `z.input` is the type before the defaults, so a caller may omit `fields` and `message`.
 * `z.infer` would make both required.
 */
export type ReviewPayoutProfileInput = z.input<typeof reviewPayoutProfileInput>

/**
 * An account rejection names no fields, and its message may stay null.
 */
export const reviewPayoutAccountInput = lazySchema(() =>
  z.strictObject({
    decision: z.enum(['APPROVE', 'REJECT']),
    message: note().nullable().default(null),
  }),
)
export type ReviewPayoutAccountInput = z.input<typeof reviewPayoutAccountInput>

/**
 * The rate is text with one to five digits and, after a point, one to four decimals: '1380' and
 * '1380.25' pass, '1380.' and '123456' fail. `feeKrw` may be 0 and at most 1,000,000, both
 * included.
 */
export const completePayoutRequestInput = lazySchema(() =>
  z.strictObject({
    krwPerUsd: z.string().regex(/^\d{1,5}(\.\d{1,4})?$/),
    feeKrw: won().max(1_000_000),
    paidOn: z.iso.date(),
  }),
)
export type CompletePayoutRequestInput = z.infer<typeof completePayoutRequestInput>

/**
 * `returnFeeKrw` can't be left out: a failure without a fee is sent as 0.
 */
export const failPayoutRequestInput = lazySchema(() =>
  z.strictObject({
    reason: z.enum(PAYOUT_FAILURE_REASONS),
    returnFeeKrw: won().max(1_000_000),
  }),
)
export type FailPayoutRequestInput = z.infer<typeof failPayoutRequestInput>

/**
 * Only `ok: true` parses, so a failure can't be reported with `ok: false` in this shape.
 */
export const PayoutMutationResultSchema = lazySchema(() => z.strictObject({ ok: z.literal(true) }))
export type PayoutMutationResult = z.infer<typeof PayoutMutationResultSchema>

/*
 * Defines the shapes and the arithmetic rules of a channel's monthly settlement in US dollars, and
 * of the staff operations that lead up to it. Amounts travel as text with four decimals, and the
 * rules that compare them convert them to whole ten-thousandths first, so no sum is rounded. The
 * schemas nest: source amounts sit in cash events, and a channel's settlement holds events,
 * statements and a schedule, so parsing the settlement also applies the rules of its parts.
 * Objects here are strict, so adding a field on one side only makes the other side reject the
 * data.
 */
import { z } from 'zod'
import { UiLocaleSchema } from './languages'
import { lazySchema } from './lazySchema'
import { sha256Schema } from './sha256Schema'

/** A month in UTC, such as "2026-11". */
export const SettlementMonthSchema = lazySchema(() => z.string().regex(/^[1-9]\d{3}-(0[1-9]|1[0-2])$/))

/**
 * Accepts the URL-safe Base64 alphabet without "=" padding, so a cursor can go into a query string
 * unescaped. An empty cursor fails. A caller that has none leaves the field out.
 */
export const SettlementCursorSchema = lazySchema(() =>
  z
    .string()
    .min(1)
    .max(1024)
    .regex(/^[A-Za-z0-9_-]+$/),
)

/**
 * Counts the sign, the point and the decimals too. A positive amount can therefore have 35 digits
 * before the point, and a negative one 34.
 */
const USD_LENGTH_MAX = 40
/**
 * Exactly four decimals are required because the conversion merely drops the point. If "12.5" were
 * let through, it would turn into 125 instead of 125000. Leading zeros, a plus sign and a bare
 * ".5000" fail too.
 */
const USD_PATTERN = /^-?(0|[1-9]\d*)\.\d{4}$/

/**
 * Gives each amount a single spelling. The pattern alone would allow zero to be written in two
 * ways, so the last rule leaves "0.0000" as the only one.
 */
export const SettlementUsdSchema = lazySchema(() =>
  z
    .string()
    .max(USD_LENGTH_MAX)
    .regex(USD_PATTERN)
    .refine(amount => amount !== '-0.0000'),
)

/**
 * Returns an amount in ten-thousandths of a dollar. A malformed amount counts as 0, so that the rules that
 * add up amounts don't throw. The amount's own schema reports the mistake.
 */
export function usdTenThousandths(amount: string): bigint {
  // "12.3400" becomes "123400" and then 123400n, and "-0.0500" becomes "-00500" and then -500n.
  // The test of the pattern has to come before BigInt, which throws on text that isn't a number.
  return amount.length <= USD_LENGTH_MAX && USD_PATTERN.test(amount) ? BigInt(amount.replace('.', '')) : 0n
}

/**
 * `z.int()` rejects fractions and numbers beyond the safe integer range, so counts stay exact.
 */
const count = () => z.int().min(0)
const positiveCount = () => z.int().min(1)
const provider = () => z.enum(['APPLE', 'GOOGLE'])

/**
 * Names just the fields that the balance rule reads, so that statements and channel settlements
 * can share the rule.
 */
interface Balance {
  openingUsd: string
  movementUsd: string
  closingUsd: string
}

/**
 * An opening of "10.0000" with a movement of "-2.5000" needs a closing of "7.5000", because 100000
 * - 25000 = 75000. The movement may be negative, and so may either balance.
 */
const balanceAddsUp = ({ openingUsd, movementUsd, closingUsd }: Balance) =>
  usdTenThousandths(openingUsd) + usdTenThousandths(movementUsd) === usdTenThousandths(closingUsd)

/**
 * The list of hold reasons in a channel's settlement is limited to nine entries, the number of
 * values here. Raise that limit when you add a reason.
 */
export const SettlementHoldReasonSchema = lazySchema(() =>
  z.enum([
    'SOURCE_INCOMPLETE',
    'BENEFICIARY_UNPROVEN',
    'REFUND_REASON_UNPROVEN',
    'BELOW_MINIMUM',
    'PAYEE_NOT_VERIFIED',
    'PAYOUT_DETAILS_MISSING',
    'UNRESOLVED_DISPUTE',
    'PAYOUT_PROVIDER_NOT_CONFIGURED',
    'SCHEDULE_NOT_OPEN',
  ]),
)
export type SettlementHoldReason = z.infer<typeof SettlementHoldReasonSchema>

/**
 * The amounts of a viewer's payment. `netUsd` is what remains of `grossUsd` after tax and fees. The service
 * keeps `platformUsd` of the net amount, and the creator gets the rest.
 */
export const SettlementSourceAmountsSchema = lazySchema(() =>
  z
    .strictObject({
      grossUsd: SettlementUsdSchema,
      taxUsd: SettlementUsdSchema,
      feeUsd: SettlementUsdSchema,
      netUsd: SettlementUsdSchema,
      platformUsd: SettlementUsdSchema,
    })
    .refine(
      ({ grossUsd, taxUsd, feeUsd, netUsd }) =>
        usdTenThousandths(grossUsd) - usdTenThousandths(taxUsd) - usdTenThousandths(feeUsd) ===
        usdTenThousandths(netUsd),
      { error: 'source amounts must conserve net' },
    ),
)
/**
 * In a parsed value the net amount is exact: a gross of "10.0000", a tax of "1.0000" and a fee of
 * "1.5000" allow only a net of "7.5000".
 */
export type SettlementSourceAmounts = z.infer<typeof SettlementSourceAmountsSchema>

/**
 * The creator's and the platform's shares must add up to the net amount: a net of "7.5000" with
 * "2.5000" for the platform leaves "5.0000" for the creator. 'COMPANY_PROTECTION' is the one kind
 * without source amounts, so that rule lets it pass. A refund has to name its original entry,
 * while the other kinds may have null there. `postedMonth` is compared with the first seven
 * characters of `postedAt`. This works because `z.iso.datetime()` by default accepts only times
 * that end in "Z", so the text already shows the UTC month.
 */
export const SettlementCashEventSchema = lazySchema(() =>
  z
    .strictObject({
      id: z.guid(),
      kind: z.enum(['EARNED', 'SOURCE_ADJUSTMENT', 'REFUND', 'COMPANY_PROTECTION']),
      sourceKind: z.enum(['RENTAL', 'THANKS', 'POST']),
      workId: z.guid().nullable(),
      episodeId: z.guid().nullable(),
      earnedAt: z.iso.datetime(),
      postedAt: z.iso.datetime(),
      postedMonth: SettlementMonthSchema,
      originalCashEntryId: z.guid().nullable(),
      creatorUsd: SettlementUsdSchema,
      sourceAmounts: SettlementSourceAmountsSchema.nullable(),
    })
    .refine(({ kind, sourceAmounts }) => (kind === 'COMPANY_PROTECTION') === (sourceAmounts === null), {
      error: 'company protection is separate from store source amounts',
    })
    .refine(
      ({ creatorUsd, sourceAmounts }) =>
        sourceAmounts === null ||
        usdTenThousandths(creatorUsd) + usdTenThousandths(sourceAmounts.platformUsd) ===
          usdTenThousandths(sourceAmounts.netUsd),
      { error: 'creator and platform amounts must conserve net' },
    )
    .refine(({ kind, originalCashEntryId }) => kind !== 'REFUND' || originalCashEntryId !== null, {
      error: 'refund must retain its original cash entry',
    })
    .refine(({ postedAt, postedMonth }) => postedAt.slice(0, 7) === postedMonth, {
      error: 'posted month must use posted UTC time',
    }),
)
export type SettlementCashEvent = z.infer<typeof SettlementCashEventSchema>

/**
 * The balance rule covers the opening, movement and closing amounts. `confirmedUsd` and
 * `estimatedUsd` stand outside it. A null estimate differs from "0.0000", which is an actual
 * amount. Versions start at 1.
 */
export const SettlementStatementSchema = lazySchema(() =>
  z
    .strictObject({
      id: z.guid(),
      month: SettlementMonthSchema,
      version: positiveCount(),
      previousFinalStatementId: z.guid().nullable(),
      ledgerDigest: sha256Schema(),
      asOf: z.iso.datetime(),
      finalizedAt: z.iso.datetime(),
      openingUsd: SettlementUsdSchema,
      movementUsd: SettlementUsdSchema,
      closingUsd: SettlementUsdSchema,
      confirmedUsd: SettlementUsdSchema,
      estimatedUsd: SettlementUsdSchema.nullable(),
      heldCount: count(),
      excludedCount: count(),
    })
    .refine(balanceAddsUp, { error: 'statement balance must conserve movement' }),
)
export type SettlementStatement = z.infer<typeof SettlementStatementSchema>

/**
 * `from` and `to` are moments in UTC, whereas the other three are calendar dates without a time.
 * Don't compare the two forms as if they were alike.
 */
export const SettlementScheduleSchema = lazySchema(() =>
  z.strictObject({
    month: SettlementMonthSchema,
    from: z.iso.datetime(),
    to: z.iso.datetime(),
    statementDueOn: z.iso.date(),
    payoutOpensOn: z.iso.date(),
    payoutClosesOn: z.iso.date(),
  }),
)
export type SettlementSchedule = z.infer<typeof SettlementScheduleSchema>

/**
 * What a channel earned in a month. The service has no payout provider yet, so `eligibleUsd` and
 * `payoutExecuted` have fixed values.
 */
export const ChannelSettlementSchema = lazySchema(() =>
  z
    .strictObject({
      channelId: z.guid(),
      month: SettlementMonthSchema,
      asOf: z.iso.datetime(),
      currency: z.literal('USD'),
      confirmedUsd: SettlementUsdSchema,
      estimatedUsd: SettlementUsdSchema.nullable(),
      openingUsd: SettlementUsdSchema,
      movementUsd: SettlementUsdSchema,
      closingUsd: SettlementUsdSchema,
      eligibleUsd: z.literal('0.0000'),
      heldCount: count(),
      excludedCount: count(),
      holdReasons: z.array(SettlementHoldReasonSchema).max(9),
      schedule: SettlementScheduleSchema,
      statements: z.array(SettlementStatementSchema).max(1),
      events: z.array(SettlementCashEventSchema).max(100),
      nextCursor: SettlementCursorSchema.nullable(),
      payoutExecuted: z.literal(false),
    })
    .refine(balanceAddsUp, { error: 'balance must conserve movement' })
    .refine(
      ({ month, schedule, statements }) => [schedule, ...statements].every(dated => dated.month === month),
      { error: 'all statements and schedule must use the selected month' },
    )
    .refine(({ holdReasons }) => holdReasons.includes('PAYOUT_PROVIDER_NOT_CONFIGURED'), {
      error: 'the unavailable payout provider must be explicit',
    }),
)
/**
 * After parsing, `holdReasons` is never empty, since the provider's reason must be in it.
 * `statements` may be empty, in which case the month rule compares only the schedule.
 */
export type ChannelSettlement = z.infer<typeof ChannelSettlementSchema>

/**
 * Values in a query string are text, so the pattern checks `limit` before `Number` converts it.
 * "1" to "100" pass, while "0", "05" and "101" fail. An absent limit stays undefined, as no
 * default is filled in here.
 */
export const settlementQuerySchema = lazySchema(() =>
  z.strictObject({
    month: SettlementMonthSchema,
    cursor: SettlementCursorSchema.optional(),
    limit: z
      .string()
      .regex(/^(?:[1-9]\d?|100)$/)
      .transform(Number)
      .optional(),
    locale: UiLocaleSchema.optional(),
  }),
)
/**
 * Describes the parsed query, in which `limit` is a number and no longer text.
 */
export type SettlementQuery = z.infer<typeof settlementQuerySchema>

/**
 * Takes the same range of limits as the query, but as a number. It has no `locale`, so passing a
 * parsed query on unchanged fails if it contains one.
 */
export const settlementReadInput = lazySchema(() =>
  z.strictObject({
    month: SettlementMonthSchema,
    cursor: SettlementCursorSchema.optional(),
    limit: z.int().min(1).max(100).optional(),
  }),
)
export type SettlementReadInput = z.infer<typeof settlementReadInput>

/*
 * Staff use these operations to compare a store's monthly report with the coin purchases in it, and to
 * finalize the monthly statements of channels.
 */

export const settlementMutationQuerySchema = lazySchema(() =>
  z.strictObject({ locale: UiLocaleSchema.optional() }),
)
export type SettlementMutationQuery = z.infer<typeof settlementMutationQuerySchema>

export const previewSettlementReportInput = lazySchema(() =>
  z.strictObject({
    evidenceId: z.guid(),
    provider: provider(),
    period: SettlementMonthSchema,
  }),
)
export type PreviewSettlementReportInput = z.infer<typeof previewSettlementReportInput>

/**
 * A preview lists at most eight issues, one for each code here. Raise that limit together with
 * this list.
 */
export const SettlementReportIssueCodeSchema = lazySchema(() =>
  z.enum([
    'REPORT_NOT_CONFIGURED',
    'REPORT_INVALID',
    'REPORT_SCOPE',
    'PACK_BASIS_UNPROVEN',
    'TAX_UNPROVEN',
    'USD_CONVERSION_UNPROVEN',
    'TRANSACTION_UNMATCHED',
    'TRANSACTION_AMBIGUOUS',
  ]),
)
export type SettlementReportIssueCode = z.infer<typeof SettlementReportIssueCodeSchema>

/**
 * The rule works in one direction: 'RECONCILED' needs a `reportId`, but 'INCOMPLETE' may come with
 * or without one. An issue's count starts at 1, so a code that didn't occur is left out instead of
 * being listed with 0.
 */
export const SettlementReportPreviewSchema = lazySchema(() =>
  z
    .strictObject({
      evidenceId: z.guid(),
      provider: provider(),
      period: SettlementMonthSchema,
      state: z.enum(['RECONCILED', 'INCOMPLETE']),
      reportId: z.guid().nullable(),
      rowCount: count(),
      matchedTopUpCount: count(),
      unmatchedCount: count(),
      ambiguousCount: count(),
      issues: z
        .array(z.strictObject({ code: SettlementReportIssueCodeSchema, count: positiveCount() }))
        .max(8),
    })
    .refine(({ state, reportId }) => state !== 'RECONCILED' || reportId !== null, {
      error: 'reconciled preview must name its verified report',
    }),
)
export type SettlementReportPreview = z.infer<typeof SettlementReportPreviewSchema>

/** Records what a store's monthly report says about one coin purchase. */
export const createSettlementSourceInput = lazySchema(() =>
  z.strictObject({
    topUpId: z.guid(),
    reportId: z.guid(),
    /**
     * Id of the purchase's latest record that the caller has seen, or null. Lets the service detect that
     * another record was added since.
     */
    expectedSourceId: z.guid().nullable(),
  }),
)
export type CreateSettlementSourceInput = z.infer<typeof createSettlementSourceInput>

/**
 * Holds gross, tax and fee but no net amount, so the net rule of the source amounts has no
 * counterpart here. `totalCoins` must be at least 1.
 */
export const SettlementSourceSchema = lazySchema(() =>
  z.strictObject({
    id: z.guid(),
    topUpId: z.guid(),
    reportId: z.guid(),
    provider: provider(),
    period: SettlementMonthSchema,
    version: positiveCount(),
    status: z.literal('CONFIRMED'),
    totalCoins: positiveCount(),
    grossUsd: SettlementUsdSchema,
    taxUsd: SettlementUsdSchema,
    feeUsd: SettlementUsdSchema,
    createdAt: z.iso.datetime(),
  }),
)
export type SettlementSource = z.infer<typeof SettlementSourceSchema>

/** `replayed` is true when the service had already carried out the same request. */
export const SettlementSourceResultSchema = lazySchema(() =>
  z.strictObject({
    source: SettlementSourceSchema,
    currentSourceId: z.guid(),
    replayed: z.boolean(),
  }),
)
/**
 * `currentSourceId` is separate from `source.id`, and the two may differ. Don't assume that the
 * returned source is the current one.
 */
export type SettlementSourceResult = z.infer<typeof SettlementSourceResultSchema>

export const reconcileSettlementInput = lazySchema(() => z.strictObject({ sourceId: z.guid() }))
export type ReconcileSettlementInput = z.infer<typeof reconcileSettlementInput>

/**
 * The flag and the counts must agree both ways. With counts of 0 and 0 `replayed` has to be true,
 * and with 2 and 0 it has to be false. A run that appends nothing must therefore be reported as a
 * replay.
 */
export const SettlementReconcileResultSchema = lazySchema(() =>
  z
    .strictObject({
      sourceId: z.guid(),
      replayed: z.boolean(),
      valuationsAppended: count(),
      cashEntriesAppended: count(),
    })
    .refine(
      ({ replayed, valuationsAppended, cashEntriesAppended }) =>
        replayed === (valuationsAppended === 0 && cashEntriesAppended === 0),
      { error: 'replay has no newly appended records' },
    ),
)
export type SettlementReconcileResult = z.infer<typeof SettlementReconcileResultSchema>

export const finalizeSettlementStatementInput = lazySchema(() =>
  z.strictObject({
    channelId: z.guid(),
    month: SettlementMonthSchema,
    /**
     * Id of the month's latest statement that the caller has seen, or null. Lets the service detect that
     * another statement was added since.
     */
    expectedStatementId: z.guid().nullable(),
  }),
)
export type FinalizeSettlementStatementInput = z.infer<typeof finalizeSettlementStatementInput>

/**
 * The nested statement is checked in full, including its balance. Unlike the result of
 * reconciling, nothing here ties `replayed` to other fields.
 */
export const SettlementFinalizeResultSchema = lazySchema(() =>
  z.strictObject({
    statement: SettlementStatementSchema,
    replayed: z.boolean(),
  }),
)
export type SettlementFinalizeResult = z.infer<typeof SettlementFinalizeResultSchema>

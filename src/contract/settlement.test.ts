import { toApiIssues } from './envelope'
import {
  ChannelSettlementSchema,
  SettlementCashEventSchema,
  SettlementReconcileResultSchema,
  SettlementStatementSchema,
  SettlementUsdSchema,
} from './settlement'

const ID = '6f1c2a34-5b6d-4e7f-8a9b-0c1d2e3f4a5b'
const AT = '2026-03-31T23:30:00Z'

const problems = (
  schema: typeof SettlementCashEventSchema | typeof ChannelSettlementSchema,
  value: unknown,
) =>
  toApiIssues(schema.safeParse(value).error ?? { issues: [] }).map(({ path, message }) =>
    [...path, message].join(' '),
  )

test('a dollar amount has exactly four decimals, no leading zeros and no negative zero', () => {
  const accepted = ['0.0000', '-0.0001', `${'9'.repeat(35)}.0000`]
  const refused = ['-0.0000', '01.0000', '1.000', '1.00000', '+1.0000', `${'9'.repeat(36)}.0000`]
  const passes = (amount: string) => SettlementUsdSchema.safeParse(amount).success
  expect([accepted.filter(passes), refused.filter(passes)]).toEqual([accepted, []])
})

const sourceAmounts = {
  grossUsd: '10.0000',
  taxUsd: '1.0000',
  feeUsd: '3.0000',
  netUsd: '6.0000',
  platformUsd: '2.0000',
}
const event = {
  id: ID,
  kind: 'EARNED',
  sourceKind: 'RENTAL',
  workId: null,
  episodeId: null,
  earnedAt: AT,
  postedAt: AT,
  postedMonth: '2026-03',
  originalCashEntryId: null,
  creatorUsd: '4.0000',
  sourceAmounts,
}

const PROTECTION = 'company protection is separate from store source amounts'

test.each([
  ['is valid for an earning with store amounts', {}, []],
  ['is refused for an earning without store amounts', { sourceAmounts: null }, [PROTECTION]],
  ['is refused for a company protection with store amounts', { kind: 'COMPANY_PROTECTION' }, [PROTECTION]],
  [
    'is valid for a company protection without store amounts',
    { kind: 'COMPANY_PROTECTION', sourceAmounts: null },
    [],
  ],
  [
    "is refused when the creator's share and the platform's exceed the net amount",
    { creatorUsd: '4.0001' },
    ['creator and platform amounts must conserve net'],
  ],
  [
    "is refused for a refund that doesn't name the refunded entry",
    { kind: 'REFUND' },
    ['refund must retain its original cash entry'],
  ],
  ['is valid for a refund that names the refunded entry', { kind: 'REFUND', originalCashEntryId: ID }, []],
  [
    'is refused when its month is not the UTC month of posting',
    { postedMonth: '2026-04' },
    ['posted month must use posted UTC time'],
  ],
  [
    'is refused when gross minus tax and fee is not the net amount',
    { sourceAmounts: { ...sourceAmounts, feeUsd: '2.9999' } },
    ['sourceAmounts source amounts must conserve net'],
  ],
  [
    'reports a malformed amount and counts it as 0',
    { creatorUsd: 'four' },
    ['creatorUsd This format is not accepted.', 'creator and platform amounts must conserve net'],
  ],
])("an entry in a channel's settlement %s", (_, fields, expected) => {
  expect(problems(SettlementCashEventSchema, { ...event, ...fields })).toEqual(expected)
})

/** These amounts are too large to be added exactly as 64-bit integers or floating-point numbers. */
const balance = {
  openingUsd: '99999999999999999999.9999',
  movementUsd: '0.0001',
  closingUsd: '100000000000000000000.0000',
}
const statement = {
  ...balance,
  id: ID,
  month: '2026-03',
  version: 1,
  previousFinalStatementId: null,
  ledgerDigest: 'a'.repeat(64),
  asOf: AT,
  finalizedAt: AT,
  confirmedUsd: '0.0000',
  estimatedUsd: null,
  heldCount: 0,
  excludedCount: 0,
}
const schedule = {
  month: '2026-03',
  from: AT,
  to: AT,
  statementDueOn: '2026-04-10',
  payoutOpensOn: '2026-04-15',
  payoutClosesOn: '2026-04-20',
}
const settlement = {
  ...balance,
  channelId: ID,
  month: '2026-03',
  asOf: AT,
  currency: 'USD',
  confirmedUsd: '0.0000',
  estimatedUsd: null,
  eligibleUsd: '0.0000',
  heldCount: 0,
  excludedCount: 0,
  holdReasons: ['PAYOUT_PROVIDER_NOT_CONFIGURED'],
  schedule,
  statements: [statement],
  events: [event],
  nextCursor: null,
  payoutExecuted: false,
}

const MONTH = 'all statements and schedule must use the selected month'

test.each([
  ['is valid when it adds up', {}, []],
  [
    "is refused when its movement doesn't match its balances",
    { movementUsd: '0.0002' },
    ['balance must conserve movement'],
  ],
  [
    'is refused without the hold reason that no payout provider is configured',
    { holdReasons: [] },
    ['the unavailable payout provider must be explicit'],
  ],
  ['is refused with the schedule of another month', { schedule: { ...schedule, month: '2026-04' } }, [MONTH]],
  [
    'is refused with the statement of another month',
    { statements: [{ ...statement, month: '2026-02' }] },
    [MONTH],
  ],
  [
    'reports the problem of a single cash event',
    { events: [event, { ...event, kind: 'REFUND' }] },
    ['events 1 refund must retain its original cash entry'],
  ],
])('the settlement of a month %s', (_, fields, expected) => {
  expect(problems(ChannelSettlementSchema, { ...settlement, ...fields })).toEqual(expected)
})

test('the amounts of a statement must add up, and a repeated reconciliation must add no records', () => {
  expect(
    SettlementStatementSchema.safeParse({ ...statement, closingUsd: '1.0000' }).error?.issues,
  ).toMatchObject([{ message: 'statement balance must conserve movement' }])
  const replayIsSound = (replayed: boolean, cashEntriesAppended: number) =>
    SettlementReconcileResultSchema.safeParse({
      sourceId: ID,
      replayed,
      valuationsAppended: 0,
      cashEntriesAppended,
    }).success
  expect([replayIsSound(true, 0), replayIsSound(false, 1)]).toEqual([true, true])
  expect([replayIsSound(true, 1), replayIsSound(false, 0)]).toEqual([false, false])
})

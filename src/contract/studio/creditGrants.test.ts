/*
 * Runs the requests of staff through their schemas and compares the complete list of error
 * messages. A valid request must give an empty list, and an invalid one just the message of the
 * rule it breaks.
 */
import {
  StudioAdminAllowancePlanInputSchema,
  StudioAdminRevokeInputSchema,
  StudioAdminSupportGrantInputSchema,
} from './creditGrants'

const grant = { userId: 'user', amountCredits: '10', reason: 'Lost run', idempotencyKey: 'g-1' }
/**
 * Reuses the user, amount, reason and key of the grant and adds the ledger item to revoke.
 */
const revoke = { ...grant, grantLedgerItemId: '6f1c2a34-5b6d-4e7f-8a9b-0c1d2e3f4a5b' }
/**
 * Has neither an amount nor an end month, as both may be left out. The cases add them, including
 * an end month equal to the start month.
 */
const plan = { userId: 'user', startMonth: '2026-02' }

test.each([
  [StudioAdminSupportGrantInputSchema, grant, []],
  [
    StudioAdminSupportGrantInputSchema,
    { ...grant, amountCredits: '0' },
    ['Development grants must be positive.'],
  ],
  [StudioAdminSupportGrantInputSchema, { ...grant, reason: 'Lost run\n' }, ['Reason must be trimmed.']],
  [StudioAdminRevokeInputSchema, { ...revoke, amountCredits: '0' }, ['A revoke must be positive.']],
  [StudioAdminAllowancePlanInputSchema, { ...plan, endMonth: null }, []],
  [StudioAdminAllowancePlanInputSchema, { ...plan, endMonth: '2026-02' }, []],
  [
    StudioAdminAllowancePlanInputSchema,
    { ...plan, endMonth: '2026-01' },
    ['End month must not precede start month.'],
  ],
  [StudioAdminAllowancePlanInputSchema, { ...plan, amountCredits: '0' }, ['Allowance must be positive.']],
])(
  'a request to grant, revoke or plan credits is refused only if its amount, reason or months are invalid (case %#)',
  (schema, value, expected) => {
    const { error } = schema.safeParse(value)
    expect((error?.issues ?? []).map(issue => issue.message)).toEqual(expected)
  },
)

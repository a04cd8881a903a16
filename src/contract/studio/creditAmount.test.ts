/*
 * Checks which texts are valid credit amounts, and that a refused amount gives exactly one,
 * fitting message where the form is right but the value isn't.
 */
import { StudioCreditAmountSchema } from './creditAmount'

const TRAILING = 'StudioCredits cannot have trailing fractional zeroes.'
const RANGE = 'StudioCredits exceed the supported storage range.'

test('refuses credit amounts that are malformed or exceed the storage limit', () => {
  const accepted = ['0', '0.5', '100', '12.34567891', '92233720368.54775807']
  const refused = ['01', '.5', '1.', '1e3', '-1', '+1', '0.123456789', '', 'abc']
  const passes = (amount: string) => StudioCreditAmountSchema.safeParse(amount).success
  expect([accepted.filter(passes), refused.filter(passes)]).toEqual([accepted, []])

  const messages = (amount: string) =>
    StudioCreditAmountSchema.safeParse(amount).error?.issues.map(issue => issue.message)
  expect(messages('1.50')).toEqual([TRAILING])
  // One unit of the eighth decimal above the largest accepted amount, which is in the list of the
  // first check.
  expect(messages('92233720368.54775808')).toEqual([RANGE])
  expect(messages('9'.repeat(1_000_000))).toEqual([RANGE])
})

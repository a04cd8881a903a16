/*
 * Checks that the review of a payout profile accepts a rejection only with a wrong field named,
 * and that an approval gets defaults for what it omits.
 */
import { reviewPayoutProfileInput } from './payouts'

test('staff who reject a payout profile must name at least one wrong field', () => {
  expect(
    reviewPayoutProfileInput.safeParse({ decision: 'REJECT', message: 'Blurred' }).error?.issues,
  ).toMatchObject([{ message: 'a rejection names at least one field', path: [] }])
  expect(reviewPayoutProfileInput.safeParse({ decision: 'REJECT', fields: ['bankbook'] }).success).toBe(true)
  expect(reviewPayoutProfileInput.parse({ decision: 'APPROVE' })).toEqual({
    decision: 'APPROVE',
    fields: [],
    message: null,
  })
})

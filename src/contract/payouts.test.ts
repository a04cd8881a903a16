import { reviewPayoutProfileInput } from './payouts'

test('rejecting a payout profile needs at least one wrong field, approving it needs none', () => {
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

/*
 * Runs Thanks policies through `thanksPolicyInput` and compares the messages that `toApiIssues`
 * makes of the problems, so it covers the range rules and the duplicate rule together.
 */
import { toApiIssues } from './envelope'
import { thanksPolicyInput } from './thanks'

test.each([
  [{ amounts: [10, 200] }, []],
  [{ amounts: [10, 200], minimumCoins: null, maximumCoins: null }, []],
  [{ amounts: [10, 100], minimumCoins: 10, maximumCoins: 100 }, []],
  [{ amounts: [10], minimumCoins: 10 }, ['THANKS_RANGE_INCOMPLETE']],
  [{ amounts: [10], minimumCoins: null, maximumCoins: 100 }, ['THANKS_RANGE_INCOMPLETE']],
  [{ amounts: [10, 200], minimumCoins: 10, maximumCoins: 100 }, ['THANKS_RANGE_INVALID']],
  [{ amounts: [45], minimumCoins: 50, maximumCoins: 40 }, ['THANKS_RANGE_INVALID']],
  [{ amounts: [10, 20, 10] }, ['This value is not accepted.']],
])('a Thanks policy of %j has the problems %j', (policy, messages) => {
  const { error } = thanksPolicyInput.safeParse(policy)
  // An accepted policy has no `error`; the empty issue list then yields [].
  expect(toApiIssues(error ?? { issues: [] }).map(issue => issue.message)).toEqual(messages)
})

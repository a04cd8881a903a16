/*
 * Checks which combinations of decision, works and future works the consent input accepts, and
 * which messages the others produce.
 */
import { OwnershipConsentInputSchema } from './ownershipConsent'

const id = '11111111-1111-1111-1111-111111111111'
const work = { id, publishedVersion: 1 }
const shown = {
  policyVersion: '2026-11-13.creator-ownership.v1',
  noticeHash: 'a'.repeat(64),
  snapshotHash: 'b'.repeat(64),
  locale: 'ko',
  acknowledged: true,
  idempotencyKey: id,
}

// In the last row two entries share one id, so the set has size 1 against a length of 2. Both
// messages are expected because a failed refinement does not stop the next one.
test.each([
  ['ACCEPTED', [work], false, []],
  ['ACCEPTED', [], true, []],
  ['ACCEPTED', [], false, ['Select an explicit consent scope']],
  ['DECLINED', [], false, []],
  ['DECLINED', [work, work], true, ['Duplicate work', 'Declining cannot consent to future works']],
])(
  'the decision %s for the works %j, with future works %s, has the problems %j',
  (decision, works, newWorksOwned, messages) => {
    const { error } = OwnershipConsentInputSchema.safeParse({ ...shown, decision, works, newWorksOwned })
    // A successful parse has no error, so the fallback gives the empty list that valid rows
    // expect.
    expect(error?.issues.map(issue => issue.message) ?? []).toEqual(messages)
  },
)

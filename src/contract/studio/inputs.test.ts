/*
 * Checks the limits of the URL queries and of the worker handoff by parsing sample values, without
 * a running service. Two helpers build predictable ids, and the cases sit on both sides of a
 * limit, such as 100 and 101 known jobs.
 */
import {
  studioAssetQueryWire,
  studioJobRefreshQueryWire,
  studioWorkerHandoffInput,
  studioWorkerHandoffReceipt,
} from './inputs'

/**
 * The index fills the last 12 digits, so `id(1)` ends in 000000000001. The fixed part has version
 * digit 4 and variant digit 8, which the asset id pattern requires.
 */
const id = (index: number) => `6f1c2a34-5b6d-4e7f-8a9b-${String(index).padStart(12, '0')}`
/**
 * `ids(50)` has 50 × 36 characters plus 49 commas, 1849 in total, which is exactly the longest
 * `ids` text that the asset query takes.
 */
const ids = (count: number) => Array.from({ length: count }, (_, index) => id(index)).join(',')

const FILTERED = 'Asset lookup cannot be filtered or truncated.'
const INVALID = 'Invalid asset ids.'

test.each([
  [{ kind: 'VIDEO', limit: '50', cursor: 'next' }, []],
  [{ ids: ids(50) }, []],
  [{ ids: ids(50), limit: '49' }, [FILTERED]],
  [{ ids: ids(1), kind: 'VIDEO' }, [FILTERED]],
  [{ ids: ids(1), cursor: 'next' }, [FILTERED]],
  [{ ids: id(1).toUpperCase() }, [INVALID]],
  [{ ids: id(1).replace('-4', '-6') }, [INVALID]],
  [{ ids: `${id(1)},${id(1)}` }, [INVALID]],
])('a query for assets with %j has the problems %j', (query, expected) => {
  const { error } = studioAssetQueryWire.safeParse(query)
  // A successful parse has no error, so the fallback turns it into an empty list that can be
  // compared with the expected messages.
  expect((error?.issues ?? []).map(issue => issue.message)).toEqual(expected)
})

test('a job query with a leading zero, a limit above 30 or repeated job ids is refused', () => {
  const accepts = (query: object) => studioJobRefreshQueryWire.safeParse(query).success
  expect([{ limit: '30' }, { known: ids(100) }].map(accepts)).toEqual([true, true])
  // The 36 hyphens match the pattern for `known`, which allows hyphens anywhere. They are refused
  // by the second check, which parses the parts as GUIDs.
  const refused = [{ limit: '31' }, { limit: '07' }, { limit: '0' }, { known: '-'.repeat(36) }, { page: '1' }]
  expect(refused.map(accepts)).toEqual(refused.map(() => false))
  expect([{ known: ids(101) }, { known: `${id(1)},${id(1)}` }].map(accepts)).toEqual([false, false])
})

test('a worker can return a task only if it lists each file once, and the service then subtracts exactly one attempt', () => {
  const asset = (assetId: string) => ({ assetId, contentHash: `sha256:${'a'.repeat(64)}` })
  const handoff = (...assetIds: string[]) => ({
    leaseToken: id(1),
    handoffId: id(2),
    reason: 'SHUTDOWN',
    providerRequestId: null,
    assets: assetIds.map(asset),
  })
  const receipt = (beforeCount: number, afterCount: number) => ({
    handoffId: id(2),
    outcome: 'REQUEUED',
    beforeCount,
    afterCount,
    createdAt: '2026-10-05T09:00:00Z',
  })
  expect(studioWorkerHandoffInput.safeParse(handoff(id(3), id(4))).success).toBe(true)
  // The ids differ as text but name the same asset, so this passes only if the comparison ignores
  // case.
  expect(studioWorkerHandoffInput.safeParse(handoff(id(3), id(3).toUpperCase())).success).toBe(false)
  expect(studioWorkerHandoffReceipt.safeParse(receipt(3, 2)).success).toBe(true)
  expect(studioWorkerHandoffReceipt.safeParse(receipt(3, 1)).success).toBe(false)
})

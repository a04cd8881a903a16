import { createMmpConsentLease } from './createMmpConsentLease'

const GRANT = { analytics: true, watchHistory: false, policyVersion: '2026-10-13-v1', contextId: null }
const YES = { analytics: true, watchHistory: false }
const NO = { analytics: false, watchHistory: false }

/** The service sends `answers` in order, each after its delay in milliseconds, and repeats the last one. */
function setUp(answers: [after: number, answer: unknown][]) {
  const calls: string[] = []
  const signals: AbortSignal[] = []
  const phone = { enabled: true, now: () => Date.now() }
  const lease = createMmpConsentLease({
    enabled: () => phone.enabled,
    now: () => phone.now(),
    read: (viewer, signal) => {
      calls.push(`read ${viewer}`)
      signals.push(signal)
      const [after, answer] = (answers.length > 1 ? answers.shift() : answers[0]) ?? [0, null]
      return new Promise((resolve, reject) => {
        setTimeout(() => (answer instanceof Error ? reject(answer) : resolve(answer)), after)
      })
    },
    onGrant: () => calls.push('grant'),
    onRevoke: () => {
      calls.push('revoke')
      throw new Error('not our problem')
    },
  })
  return { lease, calls, signals, phone }
}

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test("confirms the viewer's consent with the service every 15 seconds, so that it does not expire", async () => {
  const { lease, calls } = setUp([[1000, GRANT]])
  const granted = lease.refresh('v1')
  expect(calls).toEqual([])
  expect(lease.current('v1')).toEqual(NO)
  await jest.advanceTimersByTimeAsync(1000)
  expect(await granted).toBe(true)
  expect([lease.current('v1'), lease.current(), lease.current('v2')]).toEqual([YES, YES, NO])

  await jest.advanceTimersByTimeAsync(14_500)
  expect(calls).toEqual(['read v1', 'grant', 'read v1'])
  expect(lease.current('v1')).toEqual(YES)
  await jest.advanceTimersByTimeAsync(60_000)
  expect(lease.current('v1')).toEqual(YES)
  expect(calls).not.toContain('revoke')
})

test.each([
  ['a refusal', [100, { ...GRANT, analytics: false }]],
  ['a failed request', [100, new Error('offline')]],
  ['a response after 5 seconds', [5000, GRANT]],
  ['a response in another format', [100, { ...GRANT, watchHistory: true }]],
] as [string, [number, unknown]][])('%s ends the consent at once', async (_, second) => {
  const { lease, calls } = setUp([[100, GRANT], second])
  void lease.refresh('v1')
  await jest.advanceTimersByTimeAsync(15_000)
  expect(lease.current('v1')).toEqual(YES)
  await jest.advanceTimersByTimeAsync(5000)
  expect(lease.current('v1')).toEqual(NO)
  expect(calls).toEqual(['read v1', 'grant', 'read v1', 'revoke'])
})

test('the consent expires while the phone sleeps', async () => {
  const { lease, phone, calls } = setUp([[100, GRANT]])
  void lease.refresh('v1')
  await jest.advanceTimersByTimeAsync(100)
  const awake = Date.now()
  phone.now = () => awake + 29_900
  expect(lease.current()).toEqual(NO)
  expect(calls).toContain('revoke')
})

test('ignores the response to a refresh when a newer refresh has started', async () => {
  const { lease, signals } = setUp([
    [200, GRANT],
    [100, { ...GRANT, analytics: false }],
  ])
  const first = lease.refresh('v1')
  await jest.advanceTimersByTimeAsync(1)
  const second = lease.refresh('v2')
  await jest.advanceTimersByTimeAsync(1000)
  expect(await Promise.all([first, second])).toEqual([false, false])
  expect(signals[0]?.aborted).toBe(true)
  expect(lease.current()).toEqual(NO)
})

test('requests no consent for an invalid viewer id, without a working clock, in the background or after `dispose`', async () => {
  const { lease, phone, calls } = setUp([[0, GRANT]])
  expect(await lease.refresh('v.1')).toBe(false)
  phone.now = () => NaN
  expect(await lease.refresh('v1')).toBe(false)
  phone.now = () => Date.now()
  phone.enabled = false
  expect(await lease.refresh('v1')).toBe(false)
  phone.enabled = true
  lease.dispose()
  expect(await lease.refresh('v1')).toBe(false)
  expect(calls.filter(call => call !== 'revoke')).toEqual([])
})

test('the consent ends when the app leaves the foreground', async () => {
  const { lease, phone, calls } = setUp([[0, GRANT]])
  void lease.refresh('v1')
  await jest.advanceTimersByTimeAsync(1)
  phone.enabled = false
  expect(lease.current('v1')).toEqual(NO)
  phone.enabled = true
  expect(lease.current('v1')).toEqual(NO)
  expect(calls).toEqual(['read v1', 'grant', 'revoke'])
})

import type { BillingDiagnosticEvent } from '@/contract/billingDiagnostics'
import type { BillingEventInput } from './createBillingEvent'
import { billingMetadata } from './billingMetadata'
import { createBillingReporter } from './createBillingReporter'

const device = {
  platform: 'GOOGLE',
  configuredVersion: '1.2.3',
  configuredBuild: '7',
  nativeBuild: '8',
  runtimeVersion: 'canary',
  updateId: 'embedded',
  osRelease: '8.1.0',
  model: ' SM-G998N ',
  region: 'KR',
} as const

const failure = {
  eventName: 'store_result',
  stage: 'connect',
  result: 'unresolved',
} as const satisfies BillingEventInput

beforeEach(() => void jest.useFakeTimers({ now: 0 }))
afterEach(() => void jest.useRealTimers())

/**
 * Creates a reporter. The service answers its requests with these errors in order, and accepts all later
 * ones.
 */
function reporting(...statuses: (number | { status: number; code: string })[]) {
  const sent: { at: number; events: BillingDiagnosticEvent[] }[] = []
  let made = 0
  const reporter = createBillingReporter({
    uuid: () => `00000000-0000-4000-8000-${String(++made).padStart(12, '0')}`,
    metadata: billingMetadata(device),
    random: () => 0.5,
    async send(events) {
      sent.push({ at: Date.now(), events })
      const status = statuses.shift()
      if (status !== undefined)
        throw Object.assign(new Error('refused'), typeof status === 'number' ? { status } : status)
    },
  })
  return { reporter, sent, times: () => sent.map(({ at }) => at) }
}

const pass = (ms: number) => jest.advanceTimersByTimeAsync(ms)

test('still records an event when its codes or the device data are unexpected', () => {
  const { reporter } = reporting()
  expect(
    reporter.record({ ...failure, providerCode: 'new-code', productId: 'x', durationMs: 1e9 }),
  ).toMatchObject({
    appVersion: '1.2.3',
    buildNumber: '8',
    runtimeVersion: null,
    updateId: null,
    osMajor: 8,
    deviceModel: 'SM-G998N',
    providerCode: 'unrecognized',
    productId: null,
    durationMs: 86_400_000,
    family: 'UNKNOWN',
  })
  expect(reporter.record({ ...failure, durationMs: NaN })).toBeNull()
  expect(billingMetadata({ ...device, model: 'a/b', osRelease: 'ten' })).toMatchObject({
    deviceModel: null,
    osMajor: null,
  })
})

test('events that are recorded while the reporter is disabled are never sent', async () => {
  const { reporter, sent } = reporting()
  reporter.record(failure)
  reporter.setEnabled(true)
  await pass(1000)
  reporter.dispose()
  reporter.setEnabled(true)
  expect(reporter.record(failure)).not.toBeNull()
  await pass(1000)
  expect(sent).toEqual([])
})

test('sends only the newest 20 events, ten at a time, and merges events about the same failure', async () => {
  const { reporter, sent } = reporting()
  reporter.setEnabled(true)
  const cause = new Error('lost')
  for (let n = 1; n <= 20; n++) reporter.record(failure)
  const first = reporter.record(failure, cause)
  jest.setSystemTime(5)
  const second = reporter.record({ ...failure, stage: 'verify' }, cause)
  expect(second).toMatchObject({ eventId: first?.eventId, occurredAt: first?.occurredAt, stage: 'verify' })
  await pass(100)
  expect(sent.map(({ events }) => events.length)).toEqual([10, 10])
  expect(sent[0]?.events[0]?.eventId).toMatch(/02$/)
  expect(sent[1]?.events[9]).toMatchObject({ eventId: first?.eventId, stage: 'verify' })
})

test('tries to send a batch four times, and once more when the app returns to the foreground', async () => {
  const { reporter, times } = reporting(500, 500, 500, 500, 0)
  reporter.setEnabled(true)
  reporter.record(failure)
  await pass(100_000)
  expect(times()).toEqual([0, 1100, 4400, 15_400])
  reporter.foreground()
  await pass(1000)
  reporter.foreground()
  await pass(1_000_000)
  expect(times().slice(4)).toEqual([100_000])
})

test('after status 429 the reporter waits, after 413 it drops the events, and after 401 it stops sending', async () => {
  const { reporter, times } = reporting(429, 413, 401)
  reporter.setEnabled(true)
  reporter.record(failure)
  await pass(66_000)
  expect(times()).toEqual([0, 66_000])
  reporter.record(failure)
  await pass(100_000)
  reporter.record(failure)
  await pass(100_000)
  expect(times()).toEqual([0, 66_000, 66_000])
})

test("the sign-in page of a hotel's network does not stop the reporter", async () => {
  const { reporter, times } = reporting({ status: 403, code: 'INVALID_RESPONSE' })
  reporter.setEnabled(true)
  reporter.record(failure)
  await pass(2000)
  expect(times()).toEqual([0, 1100])
})

import { createDeviceLink, DEVICE_CONTEXT_RESUME_MS, type SendConsent } from './createDeviceLink'
import type { DeviceMmpState } from './createDeviceMmp'

const DEVICE = '0b8e2f0a-3c54-4d2e-8f61-5a7b9c0d1e2f'
const CONTEXT = '7c1d3e5f-1a2b-4c3d-9e4f-5a6b7c8d9e0f'

const settled = () => new Promise(resolve => setTimeout(resolve))

function setUp(answer: DeviceMmpState['answer'] = 'allowed') {
  const sent: string[] = []
  const later = new Set<() => void>()
  const listeners = new Set<(state: DeviceMmpState) => void>()
  const service = { isLost: false }
  let told = ''
  let clock = 0
  let state: DeviceMmpState = {
    answer,
    analytics: answer === 'allowed',
    prompt: null,
    rule: 'notice',
    live: true,
  }

  const call: SendConsent = async (viewerId, { body }) => {
    const what = body.deviceUUID ? `facts ${body.gaid ?? ''}`.trim() : body.analytics ? 'grant' : 'refusal'
    sent.push(`${what} of ${viewerId}`)
    if (service.isLost) throw new Error('offline')
    return { analytics: body.analytics, contextId: body.deviceUUID ? CONTEXT : null }
  }
  const link = createDeviceLink({
    device: {
      snapshot: () => state,
      subscribe: listener => {
        listeners.add(listener)
        return () => void listeners.delete(listener)
      },
      identify: () => {},
      linkable: () => state.analytics,
      deviceUUID: async () => DEVICE,
    },
    platform: 'android',
    policyVersion: '2026-10-31-v1',
    osVersion: async () => '15',
    advertisingId: async () => DEVICE.toUpperCase(),
    refused: { get: async () => told, set: async viewer => void (told = viewer) },
    now: () => clock,
    schedule: run => {
      later.add(run)
      return () => void later.delete(run)
    },
  })
  return {
    link,
    call,
    service,
    sent,
    /** Runs the scheduled retries. */
    async wait() {
      const due = [...later]
      later.clear()
      for (const run of due) run()
      await settled()
    },
    pass: (ms: number) => void (clock += ms),
    async choose(next: 'allowed' | 'refused') {
      state = { ...state, answer: next, analytics: next === 'allowed' }
      for (const listener of listeners) listener(state)
      await settled()
    },
  }
}

test("sends a viewer's consent to measuring only once, even if the same viewer signs in again", async () => {
  const { link, call, sent, pass } = setUp()
  link.setViewer('v1', call)
  await settled()
  expect(sent).toEqual(['grant of v1', `facts ${DEVICE} of v1`])
  expect([link.granted('v1'), link.granted('v2'), link.contextId()]).toEqual([true, false, CONTEXT])

  link.pause()
  pass(DEVICE_CONTEXT_RESUME_MS)
  link.setViewer('v1', call)
  expect(link.contextId()).toBe(CONTEXT)
  link.setViewer(null)
  link.setViewer('v1', call)
  await settled()
  expect(link.contextId()).toBeNull()
  expect(sent).toHaveLength(2)

  await link.bindForCheckout(call)
  expect(sent.slice(2)).toEqual([`facts ${DEVICE} of v1`])
  expect(link.contextId()).toBe(CONTEXT)
})

test("resends the viewer's refusal of measuring until the service has confirmed it", async () => {
  const { link, call, service, sent, wait, choose } = setUp()
  link.setViewer('v1', call)
  await settled()
  service.isLost = true
  await choose('refused')
  expect(link.contextId()).toBeNull()
  await wait()
  service.isLost = false
  await wait()
  await wait()
  link.pause()
  link.setViewer('v1', call)
  await settled()
  expect(sent.slice(2)).toEqual(['refusal of v1', 'refusal of v1', 'refusal of v1'])
})

test('reports the refusal of measuring for each viewer who signs in, even if nothing was measured before', async () => {
  const { link, call, sent, choose } = setUp('none')
  link.setViewer('v1', call)
  await settled()
  expect(sent).toEqual([])
  await choose('refused')
  link.setViewer('v2', call)
  await settled()
  expect(sent).toEqual(['refusal of v1', 'refusal of v2'])
})

test('stops resending a refusal when the viewer allows measuring, and sends a new refusal after that', async () => {
  const { link, call, service, sent, wait, choose } = setUp('refused')
  service.isLost = true
  link.setViewer('v1', call)
  await settled()
  service.isLost = false
  await choose('allowed')
  await wait()
  await choose('refused')
  expect(sent).toEqual(['refusal of v1', 'grant of v1', `facts ${DEVICE} of v1`, 'refusal of v1'])
})

import type { ApiCall } from '@/client/http/createApiClient'
import { createAppActivity } from '@/platform/appActivity/fake'
import { measurementPlatform, sdkCalls } from '@/platform/measurement/fake'
import { random } from '@/platform/random/fake'
import { createMemoryStore } from '@/platform/secureStore/fake'
import { createAttributionHandoff } from '@/rules/attribution/createAttributionHandoff'
import { createDeviceMmp } from '@/rules/attribution/createDeviceMmp'
import { prepareMmpCheckout } from '../mmp'
import { createMmpHub } from './createMmpHub'

const CONTEXT = '7c1d3e5f-1a2b-4c3d-9e4f-5a6b7c8d9e0f'
const PACK = { productId: 'com.zanto.vorda.coins.500', store: 'google', coinAmount: 500 } as const
const TOKEN = 'abcdefghijklmnopqrstuv'

const settled = () => new Promise(resolve => setTimeout(resolve, 5))

let end = () => {}
afterEach(() => end())

async function setUp() {
  sdkCalls.length = 0
  const store = createMemoryStore()
  const device = createDeviceMmp({
    live: true,
    region: () => ({ region: 'KR', timeZone: 'Asia/Seoul' }),
    store: { get: store.getItemAsync, set: store.setItemAsync },
    loadSdk: measurementPlatform.loadSdk,
  })
  const activity = createAppActivity()
  const handoff = createAttributionHandoff()
  const clock = { now: Date.parse('2026-12-01') }
  const sent: string[] = []
  // The consent that the fake service has stored.
  let analytics = false
  const api: ApiCall = async (path, options = {}) => {
    const body = JSON.parse(JSON.stringify(options.body ?? {}))
    sent.push([options.method ?? 'GET', path.replace('/api/me/', ''), body.analytics].join(' ').trim())
    if (path.includes('handoff')) return JSON.parse('{"linked":true,"touches":1}')
    analytics = body.analytics ?? analytics
    const contextId = body.deviceUUID ? CONTEXT : null
    return JSON.parse(
      JSON.stringify({ analytics, watchHistory: false, policyVersion: '2026-10-13-v1', contextId }),
    )
  }
  const hub = createMmpHub({
    device,
    environment: 'development',
    platform: measurementPlatform,
    osVersion: '15',
    activity,
    handoff,
    refused: {
      get: () => store.getItemAsync('refused'),
      set: viewer => store.setItemAsync('refused', viewer),
    },
    uuid: random.uuid,
    now: () => clock.now,
  })
  end = hub.invalidateMmpSession
  await device.start()
  const signIn = async (viewer: string) => {
    await hub.refreshMmpSession(viewer, api)
    await settled()
  }
  return { hub, device, activity, handoff, clock, sent, api, signIn }
}

test('a purchase stays linked to its campaign while the session is paused, for at most 30 minutes', async () => {
  const { hub, clock, api, signIn } = await setUp()
  await signIn('v1')
  expect(await hub.prepareMmpCheckout(api, PACK)).toBe(true)
  expect(sdkCalls).toContain('track airbridge.initiateCheckout')
  expect(hub.mmpContextId()).toBe(CONTEXT)

  hub.pauseMmpSession()
  hub.pauseMmpSession()
  await signIn('v1')
  expect(hub.mmpContextId()).toBe(CONTEXT)

  hub.pauseMmpSession()
  clock.now += 1_800_001
  await signIn('v1')
  expect(hub.mmpContextId()).toBeNull()
})

test("the next viewer's purchase is not linked to the campaign of the previous viewer", async () => {
  const { hub, api, signIn } = await setUp()
  await signIn('v1')
  await hub.prepareMmpCheckout(api, PACK)
  hub.pauseMmpSession()
  void hub.refreshMmpSession('v2', api)
  expect(hub.mmpContextId()).toBeNull()
})

test('after the viewer declines on this device, nothing more is measured, and the service is informed once', async () => {
  const { hub, device, sent, api, signIn } = await setUp()
  await signIn('v1')
  await hub.prepareMmpCheckout(api, PACK)
  device.setAnalytics(false)
  expect(hub.mmpContextId()).toBeNull()
  expect(hub.mmp.canTrack('checkout_started')).toBe(false)
  await settled()
  expect(sent.at(-1)).toBe('PUT mmp-consent false')

  const [asked, measured] = [sent.length, sdkCalls.length]
  hub.pauseMmpSession()
  await signIn('v1')
  expect(await hub.prepareMmpCheckout(api, PACK)).toBe(true)
  expect(sent).toHaveLength(asked)
  expect(sdkCalls).toHaveLength(measured)
})

test('pausing the session after a checkout does not stop the measurement SDK', async () => {
  const { hub, device, api, signIn } = await setUp()
  await signIn('v1')
  await hub.prepareMmpCheckout(api, PACK)
  hub.pauseMmpSession()
  await settled()
  expect(sdkCalls).not.toContain('stop')
  expect(device.linkable()).toBe(true)
})

test("a checkout continues when the buyer's session is paused and resumed, but stops when another viewer signs in", async () => {
  const { hub, api, signIn } = await setUp()
  await signIn('v1')
  const returned = hub.prepareMmpCheckout(api, PACK)
  hub.pauseMmpSession()
  void hub.refreshMmpSession('v1', api)
  expect(await returned).toBe(true)

  const changed = hub.prepareMmpCheckout(api, PACK)
  void hub.refreshMmpSession('v2', api)
  expect(await changed).toBe(false)
})

test('a checkout also continues in a build that measures nothing', async () => {
  expect(await prepareMmpCheckout(PACK)).toBe(true)
})

test('a checkout waits no longer than two seconds for a service that does not respond', async () => {
  const { hub, device, api, signIn } = await setUp()
  device.setAnalytics(false)
  await signIn('v1')
  let hangUp = () => {}
  const silence = new Promise<never>((_, reject) => (hangUp = () => reject(new Error('No answer.'))))
  void hub.refreshMmpSession('v1', () => silence)
  device.setAnalytics(true)
  jest.useFakeTimers()
  const prepared = hub.prepareMmpCheckout(api, PACK)
  await jest.advanceTimersByTimeAsync(2000)
  jest.useRealTimers()
  expect(await prepared).toBe(true)
  hangUp()
})

test('the token of a campaign link is sent only after the viewer has allowed measurement', async () => {
  const { hub, device, handoff, sent, signIn } = await setUp()
  device.setAnalytics(false)
  handoff.receive(TOKEN)
  await signIn('v1')
  expect(sent).not.toContain('POST attribution/handoff')
  device.setAnalytics(true)
  await settled()
  expect(sent.filter(call => call === 'POST attribution/handoff')).toHaveLength(1)
  expect(hub.mmp.canTrack('checkout_started')).toBe(true)
})

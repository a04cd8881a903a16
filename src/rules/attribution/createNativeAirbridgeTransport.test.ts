import type { MmpEvent } from '@/contract/measurement'
import {
  createNativeAirbridgeTransport,
  limitSharedSdk,
  type TransportSdk,
} from './createNativeAirbridgeTransport'

const event: MmpEvent = {
  version: 1,
  eventId: '3f0f0c5e-6a50-4c1f-9b37-0a1b2c3d4e5f',
  occurredAt: '2026-01-02T03:04:05.000Z',
  environment: 'development',
  platform: 'android',
  name: 'checkout_started',
  payload: { productId: 'coins.500', store: 'google', coinAmount: 500 },
}

function setUp(failing?: keyof TransportSdk) {
  const calls: string[] = []
  let link = (_url: string) => {}
  const call = (name: keyof TransportSdk) => () => {
    calls.push(name)
    if (name === failing) throw new Error('unsupported')
  }
  const sdk: TransportSdk = {
    stopInAppPurchaseTracking: call('stopInAppPurchaseTracking'),
    setOnDeeplinkReceived(receive) {
      link = receive
      call('setOnDeeplinkReceived')()
    },
    enableSDK: call('enableSDK'),
    startTracking: call('startTracking'),
    trackEvent: call('trackEvent'),
    setUserID: call('setUserID'),
    clearUser: call('clearUser'),
    stopTracking: call('stopTracking'),
    disableSDK: call('disableSDK'),
  }
  return { sdk, calls, deliver: (url: string) => link(url) }
}

const START = ['stopInAppPurchaseTracking', 'setOnDeeplinkReceived', 'enableSDK', 'startTracking']
const STOP = ['stopTracking', 'clearUser', 'disableSDK']

test('starts the SDK once, with the first event, and opens no links after the shutdown', async () => {
  const { sdk, calls, deliver } = setUp()
  const opened: string[] = []
  const transport = createNativeAirbridgeTransport({
    sdk,
    allowed: () => true,
    onHandoff: () => {},
    onDeeplink: path => opened.push(path),
  })
  await transport.identify(null)
  await transport.send(event)
  await transport.send(event)
  deliver('vorda://work/a')
  await transport.shutdown()
  deliver('vorda://work/b')
  await transport.send(event)
  expect(calls).toEqual([...START, 'trackEvent', 'trackEvent', ...STOP])
  expect(opened).toEqual(['/work/a'])
})

test('stops an SDK that failed to start', async () => {
  const { sdk, calls } = setUp('startTracking')
  const transport = createNativeAirbridgeTransport({ sdk, allowed: () => true, onHandoff: () => {} })
  await expect(transport.send(event)).rejects.toThrow('unsupported')
  expect(calls).toEqual([...START, ...STOP])
})

test('while `createDeviceMmp` controls the SDK, the transport only sends events', async () => {
  const { sdk, calls } = setUp()
  const shared = limitSharedSdk(sdk, () => true)
  const transport = createNativeAirbridgeTransport({ sdk: shared, allowed: () => true, onHandoff: () => {} })
  await transport.identify('v1')
  await transport.send(event)
  await transport.shutdown()
  expect(calls).toEqual(['stopInAppPurchaseTracking', 'trackEvent'])
})

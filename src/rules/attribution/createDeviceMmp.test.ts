import { appAnalyticsRule } from './appAnalyticsRule'
import { appAnalyticsState, parseAppAnalyticsChoice } from './appAnalyticsState'
import { createDeviceMmp, DEFERRED_REQUESTED_STORE_KEY, type DeviceMmpOptions } from './createDeviceMmp'

test.each([
  ['gb', null, 'explicit'],
  ['KR', 'Europe/London', 'explicit'],
  ['TR', 'Europe/Istanbul', 'notice'],
  ['DE', 'Europe/Istanbul', 'explicit'],
  ['US', 'America/Sao_Paulo', 'explicit'],
  ['US', 'Atlantic/Canary_Wharf', 'notice'],
  ['KR', 'Asia/Seoul', 'notice'],
  [null, undefined, 'notice'],
])('in the region %s with the time zone %s, the consent rule is "%s"', (region, timeZone, rule) => {
  expect(appAnalyticsRule(region, timeZone)).toBe(rule)
})

test.each([
  ['{"version":"2026-10-31-v1","analytics":true,"rule":"explicit"}', 'explicit', 'allowed', true, null],
  ['{"version":"2026-10-31-v1","analytics":true,"rule":"notice"}', 'notice', 'allowed', true, null],
  ['{"version":"2026-10-31-v1","analytics":true,"rule":"notice"}', 'explicit', 'none', false, 'choice'],
  ['{"version":"2026-10-31-v1","analytics":false}', 'notice', 'refused', false, null],
  ['{"version":"2025-01-01-v1","analytics":false}', 'notice', 'refused', false, null],
  ['{"version":"2026-10-27-v1","analytics":true,"rule":"explicit"}', 'notice', 'none', true, 'notice'],
  ['{"version":"2026-10-27-v1","analytics":true,"rule":"explicit"}', 'explicit', 'none', false, 'choice'],
  ['{"version":"2026-10-31-v1","analytics":"no"}', 'explicit', 'none', false, 'choice'],
  ['null', 'explicit', 'none', false, 'choice'],
  [null, 'notice', 'none', true, 'notice'],
] as const)(
  'the stored choice %s under the rule "%s" counts as "%s"',
  (stored, rule, answer, analytics, prompt) => {
    expect(appAnalyticsState(rule, parseAppAnalyticsChoice(stored))).toEqual({ answer, analytics, prompt })
  },
)

function setUp({ stored = {}, ...options }: Partial<DeviceMmpOptions> & { stored?: Record<string, string> }) {
  const calls: string[] = []
  const kept = new Map(Object.entries(stored))
  let deliver: (url: string) => void = () => {}
  const call = (name: string) => (value?: unknown) =>
    void calls.push(typeof value === 'string' ? `${name} ${value}` : name)
  const device = createDeviceMmp({
    live: true,
    region: () => ({ region: 'KR', timeZone: 'Asia/Seoul' }),
    store: {
      get: async key => kept.get(key) ?? null,
      set: async (key, value) => void kept.set(key, value),
    },
    loadSdk: async () => ({
      stopInAppPurchaseTracking: call('no purchases'),
      enableSDK: call('enable'),
      startTracking: call('start'),
      stopTracking: call('stop'),
      clearUser: call('clear user'),
      disableSDK: call('disable'),
      setUserID: call('user'),
      trackEvent: call('track'),
      setOnDeeplinkReceived: receive => void (deliver = receive),
    }),
    requestDeferredDeeplink: call('deferred'),
    ...options,
  })
  return { device, calls, kept, deliver: (url: string) => deliver(url) }
}

const STOPPED = ['stop', 'clear user', 'disable']

const settled = () => new Promise(resolve => setTimeout(resolve))

test('tracks until the viewer refuses, and requests the deferred deep link once per installation', async () => {
  const { device, calls, kept } = setUp({})
  device.identify('v1')
  await device.start()
  await settled()
  expect(device.snapshot()).toMatchObject({ answer: 'none', analytics: true, prompt: 'notice' })
  expect(calls).toEqual(['no purchases', 'enable', 'start', 'user v1', 'deferred'])

  device.trackAuth('sign_up')
  device.setAnalytics(false)
  device.trackAuth('sign_in')
  expect(calls.slice(5)).toEqual(['track airbridge.user.signup', 'stop', 'clear user', 'disable'])
  expect(device.linkable()).toBe(false)

  const again = setUp({ stored: Object.fromEntries(kept) })
  await settled()
  await again.device.start()
  again.device.setAnalytics(true)
  await settled()
  expect(again.calls).not.toContain('deferred')
})

test("stores the viewer's choices in order when they change quickly", async () => {
  const written: boolean[] = []
  let finishWrite = () => {}
  const { device } = setUp({
    store: {
      get: async () => null,
      set: (_, value) => {
        written.push(JSON.parse(value).analytics)
        return new Promise(resolve => (finishWrite = resolve))
      },
    },
  })
  device.setAnalytics(true)
  device.setAnalytics(false)
  await settled()
  expect(written).toEqual([true])
  finishWrite()
  await settled()
  expect(written).toEqual([true, false])
})

test('measures nothing if the viewer refuses while measuring is starting', async () => {
  const { device, calls } = setUp({})
  const started = device.start()
  device.setAnalytics(false)
  await started
  expect(device.snapshot()).toMatchObject({ analytics: false, prompt: null })
  expect(calls).toEqual(STOPPED)
})

test('stops the measurement SDK, which starts by itself, until the viewer gives the required consent', async () => {
  const { device, calls } = setUp({ region: () => ({ region: 'DE', timeZone: 'Europe/Berlin' }) })
  await device.start()
  expect(device.snapshot()).toMatchObject({ analytics: false, prompt: 'choice' })
  expect(calls).toEqual(STOPPED)
})

test('measures nothing and shows no prompt when the stored answer is unreadable', async () => {
  const get = () => Promise.reject(new Error('locked'))
  const { device, calls } = setUp({ store: { get, set: async () => {} } })
  await device.start()
  expect(device.snapshot()).toMatchObject({ answer: 'unread', analytics: false, prompt: null })
  expect(calls).toEqual(STOPPED)
})

test("a refusal that can't be stored is stored again later, unless the viewer has allowed measuring by then", async () => {
  const written: boolean[] = []
  const later: (() => void)[] = []
  const { device } = setUp({
    store: {
      get: async () => null,
      async set(_, value) {
        written.push(JSON.parse(value).analytics)
        throw new Error('full')
      },
    },
    schedule: run => {
      later.push(run)
      return () => {}
    },
  })
  const writeAgain = async () => {
    later.shift()?.()
    await settled()
  }
  device.setAnalytics(false)
  await settled()
  await writeAgain()
  device.setAnalytics(true)
  await settled()
  await writeAgain()
  expect(written).toEqual([false, false, true])
})

test("doesn't request the deferred deep link if the viewer refuses measuring just before the request", async () => {
  const asked = jest.fn()
  const { device } = setUp({
    store: {
      get: async () => null,
      set: async key => void (key === DEFERRED_REQUESTED_STORE_KEY && device.setAnalytics(false)),
    },
    requestDeferredDeeplink: asked,
  })
  await device.start()
  await settled()
  expect(asked).not.toHaveBeenCalled()
})

test('delivers the latest valid link that arrived before the app listened for links', async () => {
  const { device, deliver } = setUp({})
  await device.start()
  deliver('vorda://work/a')
  deliver('vorda://work/b')
  deliver('vorda://account')
  const opened: string[] = []
  const stop = device.onDeeplink(path => opened.push(path))
  deliver('vorda://work/c')
  stop()
  deliver('vorda://work/d')
  expect(opened).toEqual(['/work/b', '/work/c'])
})

test('does not start the measurement SDK if its purchase reports cannot be switched off', async () => {
  const { device, calls } = setUp({
    loadSdk: async () => {
      const fail = () => {
        throw new Error('unsupported')
      }
      const never = () => void calls.push('unexpected')
      return {
        stopInAppPurchaseTracking: fail,
        enableSDK: never,
        startTracking: never,
        stopTracking: never,
        clearUser: never,
        disableSDK: never,
        trackEvent: never,
        setOnDeeplinkReceived: fail,
      }
    },
  })
  await device.start()
  expect(device.linkable()).toBe(false)
  expect(calls).toEqual([])
})

test.each([
  ['the id from the SDK', (give: (id: string) => void) => void give('id-1'), 'id-1'],
  ['null when the SDK refuses at once', () => false, null],
  ['null when the SDK refuses later', async () => false, null],
  ['null when the SDK gives no answer in time', async () => true, null],
])('`deviceUUID` returns %s', async (_, fetchDeviceUUID, id) => {
  const quiet = () => {}
  const { device } = setUp({
    loadSdk: async () => ({
      stopInAppPurchaseTracking: quiet,
      enableSDK: quiet,
      startTracking: quiet,
      stopTracking: quiet,
      clearUser: quiet,
      disableSDK: quiet,
      trackEvent: quiet,
      setOnDeeplinkReceived: quiet,
      fetchDeviceUUID,
    }),
  })
  await device.start()
  const limit = new AbortController()
  setTimeout(() => limit.abort(), 5)
  expect(await device.deviceUUID(limit.signal)).toBe(id)
})

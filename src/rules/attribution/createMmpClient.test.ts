import { randomUUID } from 'node:crypto'
import { createMmpClient, type MmpClientOptions, type MmpTransport } from './createMmpClient'

const checkout = { productId: 'com.zanto.vorda.coins.500', store: 'google', coinAmount: 500 }

function setUp(options: Partial<MmpClientOptions> = {}) {
  const calls: string[] = []
  const consent = { analytics: true, watchHistory: false }
  // How many of the next attempts to send an event fail.
  const failures = { left: 0 }
  let made = 0
  async function loadTransport(): Promise<MmpTransport> {
    const name = ++made
    return {
      kind: 'live',
      async send({ payload, userId = 'nobody' }) {
        if (failures.left-- > 0) throw new Error('offline')
        calls.push(`${name}: ${'coinAmount' in payload ? payload.coinAmount : ''} by ${userId}`)
      },
      identify: async user => void calls.push(`${name}: user ${user}`),
      shutdown: async () => void calls.push(`${name}: down`),
    }
  }
  const client = createMmpClient({
    mode: 'live',
    liveEnabled: true,
    environment: 'development',
    platform: 'android',
    getConsent: () => consent,
    uuid: randomUUID,
    loadTransport,
    ...options,
  })
  const buy = (coinAmount: number) => client.track('checkout_started', { ...checkout, coinAmount })
  return { client, calls, consent, failures, buy }
}

test.each([
  ['checkout_started', {}, true],
  ['playback_started', {}, false],
  ['episode_rented', { getConsent: () => ({ analytics: true, watchHistory: true }) }, false],
  ['playback_started', { getConsent: () => ({ analytics: true, watchHistory: true }) }, true],
  ['toString', {}, false],
  ['checkout_started', { liveEnabled: false }, false],
  ['checkout_started', { mode: 'dry-run' }, false],
  [
    'checkout_started',
    {
      getConsent() {
        throw new Error('gone')
      },
    },
    false,
  ],
] as const)('`canTrack` for "%s" with the options %j returns %s', (name, options, allowed) => {
  expect(setUp(options).client.canTrack(name)).toBe(allowed)
})

test('sends events in order, each after identifying its user', async () => {
  const { client, calls, buy } = setUp()
  await client.identify('v1')
  expect(await Promise.all([buy(1), buy(2), buy(0)])).toEqual([true, true, false])
  await client.identify('no id')
  await buy(3)
  expect(calls).toEqual([
    '1: user v1',
    '1: 1 by v1',
    '1: 2 by v1',
    '1: down',
    '1: user null',
    '2: user null',
    '2: 3 by nobody',
  ])
})

test('loads a new transport after one has failed to send an event', async () => {
  const { calls, failures, buy } = setUp()
  failures.left = 1
  expect([await buy(1), await buy(2)]).toEqual([false, true])
  expect(calls).toContain('1: down')
  expect(calls).toContain('2: 2 by nobody')
})

test('withdrawn consent shuts the transport down and cancels queued events', async () => {
  const { client, calls, consent, buy } = setUp()
  await client.refreshConsent()
  await buy(1)
  await client.refreshConsent()
  expect(calls).not.toContain('1: down')
  const waiting = buy(2)
  consent.analytics = false
  await client.refreshConsent()
  expect(await waiting).toBe(false)
  expect(calls.slice(-2)).toEqual(['1: down', '1: user null'])
})

import { createAsk } from '@/client/createAsk'
import { ClientError } from '@/client/http/ClientError'
import type { ApiCall } from '@/client/http/createApiClient'
import { pushPreferences } from '../fixtures/pushPreferences'
import { createPushSetup } from './createPushSetup'

const PREFERENCES = { ...pushPreferences, completedAt: '2026-05-08T00:00:00.000Z' }

const now = { locale: 'en', consents: { promo: false, night: false }, tell: jest.fn() } as const

test('a double tap saves once; coins whose claim was lost can be claimed again', async () => {
  const calls: string[] = []
  let lost = true
  const ask = createAsk((async (address: string) => {
    calls.push(address)
    if (!address.endsWith('/reward')) return PREFERENCES
    if (lost) throw new Error('lost')
    return { claimed: false, balance: 30, reward: { ...PREFERENCES.reward, claimed: true } }
  }) as ApiCall)
  const setup = createPushSetup('v', ask)
  await Promise.all([
    setup.save({ discoveryEnabled: false }, now),
    setup.save({ discoveryEnabled: false }, now),
  ])
  expect(calls).toEqual(['/api/me/push-preferences', '/api/me/push-preferences/reward'])
  expect(now.tell).toHaveBeenCalledTimes(1)
  expect(setup.get()).toMatchObject({ stage: 'rewardError', busyAction: null })

  lost = false
  await setup.claim()
  expect(setup.get()).toMatchObject({ stage: 'success', preferences: { reward: { claimed: true } } })
})

test('news that somebody agreed to without an answer show once the service can be asked', async () => {
  jest.useFakeTimers()
  const held = { ...PREFERENCES }
  let isAway = true
  const ask = createAsk((async (_: string, { body } = {}) => {
    Object.assign(held, body)
    if (isAway) throw new ClientError('NETWORK_ERROR', 'The answer is lost.', 0)
    return { ...held }
  }) as ApiCall)
  const setup = createPushSetup('v', ask)
  await setup.update({ discoveryEnabled: true }, now)
  await jest.advanceTimersByTimeAsync(60_000)
  expect(setup.get()).toMatchObject({ preferences: null, error: expect.stringMatching(/^Could not save/) })
  isAway = false
  await jest.advanceTimersByTimeAsync(5000)
  expect(setup.get()).toMatchObject({ preferences: { discoveryEnabled: true }, error: null })
})

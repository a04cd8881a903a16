import { createAsk } from '@/client/createAsk'
import type { ApiCall } from '@/client/http/createApiClient'
import { pushPreferences } from '../fixtures/pushPreferences'
import { createPushSetup } from './createPushSetup'

const PREFERENCES = { ...pushPreferences, completedAt: '2026-05-08T00:00:00.000Z' }

const cachePreferences = jest.fn()
const context = {
  locale: 'en',
  consents: { promo: false, night: false },
  toast: jest.fn(),
  preferences: PREFERENCES,
  cachePreferences,
} as const

test('a double tap saves the choices once, and their reward can be claimed again after a failure', async () => {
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
    setup.save({ discoveryEnabled: false }, context),
    setup.save({ discoveryEnabled: false }, context),
  ])
  expect(calls).toEqual(['/api/me/push-preferences', '/api/me/push-preferences/reward'])
  expect(context.toast).toHaveBeenCalledTimes(1)
  expect(setup.get()).toMatchObject({ stage: 'rewardError', busyAction: null })

  lost = false
  await setup.claim(context)
  expect(setup.get()).toMatchObject({ stage: 'success' })
  expect(cachePreferences).toHaveBeenLastCalledWith({
    ...PREFERENCES,
    reward: { ...PREFERENCES.reward, claimed: true },
  })
})

import { createAsk } from '@/client/createAsk'
import { ClientError } from '@/client/http/ClientError'
import type { ApiCall } from '@/client/http/createApiClient'
import { createRetryQueue } from '@/client/retryQueue'
import { createMemoryStore } from '@/platform/secureStore/fake'
import { appReward } from '../fixtures/appReward'
import { createFirstLoginReward } from './createFirstLoginReward'

test('if the app stops while claiming the reward, shows the reward at each start until the viewer has dismissed it', async () => {
  const store = createMemoryStore()
  const service = { claimed: false }
  const askAs = () =>
    createAsk((async (address: string) => {
      if (!address.endsWith('/claims')) return { ...appReward, claimed: service.claimed }
      service.claimed = true
      throw new Error('lost')
    }) as ApiCall)
  const start = async () => {
    const calendarTimeZone = () => 'Asia/Seoul'
    const reward = createFirstLoginReward({ askAs, store, calendarTimeZone, retryQueue: createRetryQueue() })
    await reward.setViewer('v')
    return reward
  }
  expect((await start()).get()).toMatchObject({ state: { phase: 'error' }, pendingNotice: true })

  const again = await start()
  expect(again.get()).toMatchObject({ state: { phase: 'already-claimed' }, pendingNotice: true })
  again.dismissNotice()
  await new Promise(setImmediate)
  expect((await start()).get().pendingNotice).toBe(false)
})

test('checks the reward again after a reconnect if the service could not be reached', async () => {
  const api = jest.fn(async () => {
    throw new ClientError('NETWORK_ERROR', '', 0)
  })
  const retryQueue = createRetryQueue()
  const askAs = () => createAsk(api)
  const means = { askAs, store: createMemoryStore(), calendarTimeZone: () => null, retryQueue }
  await createFirstLoginReward(means).setViewer('v')
  retryQueue.resume()
  expect(api).toHaveBeenCalledTimes(2)
  retryQueue.pause()
})

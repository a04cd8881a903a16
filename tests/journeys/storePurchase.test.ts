import { ask } from '@/client/ask'
import { authClient } from '@/client/auth'
import { ClientError } from '@/client/http/ClientError'
import { retryQueue } from '@/client/retryQueue'
import { createAppStoreConnection } from '@/features/wallet/parts/createAppStoreConnection'
import { store } from '@/platform/purchases/fake'
import { createKillableApp } from './killableApp'
import { openService } from './openService'
import { breakConnection } from './breakConnection'

let service: Awaited<ReturnType<typeof openService>>
beforeAll(async () => void (service = await openService()))
afterAll(() => service.close())

const mina = { email: 'viewer@vorda.example', password: 'watch-it-all' }
const jun = { email: 'creator@vorda.example', password: 'make-it-all' }
const PRODUCT = 'com.zanto.vorda.coins.490'

const until = async (isSo: () => boolean) => {
  while (!isSo()) await new Promise(resolve => setTimeout(resolve, 2))
}

const balance = async () => (await ask<'wallet'>('/api/beta/wallet')).balance

/** Starts the app for the signed-in viewer, and waits until the app has processed unfinished purchases. */
async function start() {
  const viewer = await ask<'viewer'>('/api/me')
  const { connection } = createAppStoreConnection(viewer?.id ?? '')
  connection.open()
  store.events?.onConnected()
  await until(() => !connection.isProcessing())
  return connection
}

/** A paid purchase of the signed-in viewer, as the store reports it. */
async function paid(id: string) {
  const { appAccountToken } = await ask<'storeAccount'>('/api/beta/store-account')
  const purchaseToken = `pretend:${PRODUCT}:${appAccountToken}:${id}`
  return { id, productId: PRODUCT, purchaseToken, purchaseState: 'purchased' }
}

test('coins are credited exactly once, no matter when Android ends the app during the purchase', async () => {
  await authClient.signIn.email(mina)
  const phone = createKillableApp()
  let steps = 0
  for (let survived = false; !survived; steps += 1) {
    const before = await balance()
    const connection = await start()
    const purchase = await paid(`killed-after-${steps}`)
    phone.dieAfter(steps)
    store.unfinished = [purchase]
    store.events?.onPurchase(purchase)
    await until(() => !connection.isProcessing())
    survived = !phone.isDead()

    phone.restart()
    await start()
    expect([steps, (await balance()) - before, store.unfinished]).toEqual([steps, 490, []])
  }
  // Processing a purchase takes four calls: store the idempotency key, send the request, finish the purchase
  // and delete the key. The test ends the app before and after each call, and finally lets it complete, so it
  // needs at least nine runs.
  expect(steps).toBeGreaterThan(8)
  phone.close()
})

test('a purchase that another viewer left unfinished on this phone is credited only to that viewer', async () => {
  await authClient.signIn.email(mina)
  store.unfinished = [await paid('left-open')]
  const before = await balance()

  await authClient.signIn.email(jun)
  const others = await balance()
  await start()
  expect([(await balance()) - others, store.unfinished.length]).toEqual([0, 1])

  await authClient.signIn.email(mina)
  await start()
  expect([(await balance()) - before, store.unfinished]).toEqual([490, []])
})

test('while the service is unreachable, the app rarely repeats failed requests, and the paid coins are credited once it is back', async () => {
  await authClient.signIn.email(mina)
  const before = await balance()
  const connection = await start()
  const purchase = await paid('nobody-answers')
  jest.useFakeTimers()
  const mend = breakConnection({ failure: 'request', calls: /./ })
  retryQueue.resume()
  const others = ['a', 'b', 'c'].map(key => {
    const question = jest.fn().mockRejectedValue(new ClientError('NETWORK_ERROR', 'Lost.', 0))
    retryQueue.add(key, question)
    return question
  })
  store.unfinished = [purchase]
  store.events?.onPurchase(purchase)
  await jest.advanceTimersByTimeAsync(600_000)
  expect(others.flatMap(({ mock }) => mock.calls).length).toBeLessThan(14)

  mend()
  jest.useRealTimers()
  others.forEach(question => question.mockResolvedValue(null))
  retryQueue.resume()
  await until(() => store.unfinished.length === 0)
  await until(() => !connection.isProcessing())
  retryQueue.pause()
  expect((await balance()) - before).toBe(490)
})

test('while the app store does not respond, failed requests to the service are still retried', async () => {
  await authClient.signIn.email(mina)
  await start()
  const purchase = await paid('silent-store')
  jest.useFakeTimers()
  const mend = breakConnection({ failure: 'request', calls: /./ })
  store.events?.onPurchase(purchase)
  await jest.advanceTimersByTimeAsync(60_000)
  store.unfinished = new Promise(() => {}) as never
  const question = jest.fn().mockResolvedValue(null)
  retryQueue.resume()
  retryQueue.add('another', question)
  await jest.advanceTimersByTimeAsync(120_000)
  expect(question).toHaveBeenCalled()
  retryQueue.pause()
  mend()
  jest.useRealTimers()
})

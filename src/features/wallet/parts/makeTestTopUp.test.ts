import { api } from '@/client/api'
import { ClientError } from '@/client/http/ClientError'
import { makeTestTopUp } from './makeTestTopUp'

jest.mock('@/client/api')

test('adds the coins only once when the viewer presses again before the lost payment was found', async () => {
  jest.useFakeTimers()
  const topUps = new Map<unknown, { id: string; status: string }>()
  jest.mocked(api).mockImplementation(async (path, { body } = {}) => {
    const { idempotencyKey: key } = (body ?? {}) as { idempotencyKey?: string }
    if (key) {
      const topUp = topUps.get(key) ?? { id: `t${topUps.size}`, status: 'PENDING' }
      topUps.set(key, topUp)
      return { ...topUp }
    }
    const topUp = [...topUps.values()].find(({ id }) => path.includes(id))
    if (!body) return new Promise(resolve => setTimeout(resolve, 60_000, topUp))
    if (topUp) topUp.status = 'PAID'
    throw new ClientError('NETWORK_ERROR', 'Lost.', 0)
  })
  async function press() {
    const result = makeTestTopUp('mina', 'p490', 'TEST').catch(({ message }: Error) => message)
    await jest.advanceTimersByTimeAsync(120_000)
    return result
  }
  expect(await press()).toBe('TEST_WEBHOOK_DELIVERY_UNCONFIRMED')
  expect(await press()).toMatchObject({ status: 'PAID' })
  expect(topUps.size).toBe(1)
  jest.useRealTimers()
})

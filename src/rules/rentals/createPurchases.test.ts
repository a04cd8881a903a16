import type { CoinPurchase } from '@/contract/commerce'
import { purchaseInput } from '@/contract/commerceInputs'
import { createPurchases } from './createPurchases'

const uuid = (n: number) => `00000000-0000-4000-8000-${String(n).padStart(12, '0')}`
const offer = { id: uuid(9), version: 2, coins: 30, episodeIds: ['e1'] }

type Answer = Pick<CoinPurchase, 'status' | 'rentalState'>
const rented: Answer = { status: 'PAID', rentalState: 'RENTED' }

/**
 * Simulates a service that returns `answers` one after another, and a phone that stores the idempotency keys.
 */
function open(...answers: (Answer | Error)[]) {
  const keys = new Map<string, string>()
  const sent: number[] = []
  let made = 0
  const { purchase, unreportedCoins } = createPurchases({
    send: async body => {
      sent.push(Number(purchaseInput.parse(body).idempotencyKey.slice(-3)))
      const answer = answers.shift()
      if (!answer || answer instanceof Error) throw answer
      return answer as CoinPurchase
    },
    intentKey: async (viewer, scope) => {
      const key = keys.get(viewer + scope) ?? uuid(++made)
      keys.set(viewer + scope, key)
      return key
    },
    clearIntent: async (viewer, scope) => void keys.delete(viewer + scope),
  })
  const buy = (coins = 30) => purchase('mina', { ...offer, coins })
  return { buy, unreportedCoins, sent, keys }
}

test('sends one purchase when the same offer is bought twice at the same time', async () => {
  const { buy, sent } = open(rented)
  expect(await Promise.all([buy(), buy()])).toEqual([rented, rented])
  expect(sent).toEqual([1])
})

test('a retry after a lost response sends the same idempotency key', async () => {
  const lost = new Error('lost')
  const { buy, sent, keys } = open(lost, rented)
  await expect(buy()).rejects.toBe(lost)
  expect(await buy()).toBe(rented)
  expect([sent, keys.size]).toEqual([[1, 1], 0])
})

test.each(['AUTO_RENT_UNCONFIRMED', 'SESSION_CHANGED'])(
  'after the error %s, remembers the price of an episode that may have been charged until the result of the purchase is known',
  async unheardCode => {
    const failure = (code: string) => Object.assign(new Error(code), { code })
    const unheard = failure(unheardCode)
    const { buy, unreportedCoins } = open(unheard, failure('ALREADY_OWNED'), failure('OFFER_CHANGED'))
    const told = () => ['mina', 'jun'].map(viewer => unreportedCoins(viewer, 'e1'))
    expect(told()).toEqual([null, null])
    const first = buy()
    expect(told()).toEqual([30, null])
    await expect(first).rejects.toBe(unheard)
    expect([told(), unreportedCoins('mina', 'e2')]).toEqual([[30, null], null])
    await expect(buy(50)).rejects.toThrow('ALREADY_OWNED')
    expect(told()).toEqual([30, null])
    await expect(buy()).rejects.toThrow('OFFER_CHANGED')
    expect(told()).toEqual([null, null])
  },
)

test.each(['RENTED', 'ACTIVE', 'OWNED'] as const)(
  'buys only once when the service returns a paid purchase with the state %s',
  async rentalState => {
    const { buy, sent } = open({ status: 'PAID', rentalState }, rented)
    await buy()
    expect(sent).toEqual([1])
  },
)

test('buys once more when the service returns a rental that has expired', async () => {
  const lapsed: Answer = { status: 'PAID', rentalState: 'EXPIRED' }
  expect((await open(lapsed, rented).buy()).rentalState).toBe('RENTED')
  const { buy, sent } = open(lapsed, lapsed)
  await expect(buy()).rejects.toMatchObject({ code: 'AUTO_RENT_OFFER_MISSING' })
  expect(sent).toEqual([1, 2])
})

test.each<[Answer['status'], string, number]>([
  ['FAILED', 'AUTO_RENT_OFFER_MISSING', 0],
  ['REFUNDED', 'AUTO_RENT_OFFER_MISSING', 0],
  ['PENDING', 'AUTO_RENT_UNCONFIRMED', 1],
  ['DISPUTED', 'AUTO_RENT_UNCONFIRMED', 1],
])(
  'a purchase with the status %s fails with %s and keeps %s idempotency keys',
  async (status, code, left) => {
    const { buy, keys } = open({ status, rentalState: 'RENTED' })
    await expect(buy()).rejects.toMatchObject({ code })
    expect(keys.size).toBe(left)
  },
)

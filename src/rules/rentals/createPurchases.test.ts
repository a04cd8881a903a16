import type { CoinPurchase } from '@/contract/commerce'
import { purchaseInput } from '@/contract/commerceInputs'
import { createPurchases } from './createPurchases'

const uuid = (n: number) => `00000000-0000-4000-8000-${String(n).padStart(12, '0')}`
const offer = { id: uuid(9), version: 2, coins: 30 }

type Answer = Pick<CoinPurchase, 'status' | 'rentalState'>
const rented: Answer = { status: 'PAID', rentalState: 'RENTED' }

/** A service that gives the listed answers in turn, and the phone's keys. */
function open(...answers: (Answer | Error)[]) {
  const keys = new Map<string, string>()
  const sent: number[] = []
  let made = 0
  const { purchase, mayBePaid } = createPurchases({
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
  const told = (viewer: string) => [mayBePaid(viewer, offer), mayBePaid(viewer, null)]
  return { buy: () => purchase('mina', offer), told, sent, keys }
}

test('two taps from wherever make one purchase', async () => {
  const { buy, sent } = open(rented)
  expect(await Promise.all([buy(), buy()])).toEqual([rented, rented])
  expect(sent).toEqual([1])
})

test('after a lost answer the same key goes out again', async () => {
  const lost = new Error('lost')
  const { buy, sent, keys } = open(lost, rented)
  await expect(buy()).rejects.toBe(lost)
  expect(await buy()).toBe(rented)
  expect([sent, keys.size]).toEqual([[1, 1], 0])
})

test('what may have been paid is known for as long as nobody knows its end', async () => {
  const unanswered = Object.assign(new Error('lost'), { code: 'AUTO_RENT_UNCONFIRMED' })
  const { buy, told } = open(unanswered, new Error('refused'))
  expect(told('mina')).toEqual([false, false])
  const first = buy()
  expect(told('mina')).toEqual([true, true])
  await expect(first).rejects.toBe(unanswered)
  expect([told('mina'), told('jun')]).toEqual([
    [true, true],
    [false, false],
  ])
  await expect(buy()).rejects.toThrow('refused')
  expect(told('mina')).toEqual([false, false])
})

test('an answer that tells of a lapsed rental is asked anew, once', async () => {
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
])('a purchase that is %s is none; keys left: %s %s', async (status, code, left) => {
  const { buy, keys } = open({ status, rentalState: 'RENTED' })
  await expect(buy()).rejects.toMatchObject({ code })
  expect(keys.size).toBe(left)
})

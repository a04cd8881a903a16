import type { CoinTopUp, CoinTopUpStatus } from '@/contract/commerce'
import { storePurchaseInput } from '@/contract/commerceInputs'
import { recoverStorePurchases } from './recoverStorePurchases'
import { redeemStorePurchase, type RedeemPurchaseContext } from './redeemStorePurchase'
import type { StorePurchase } from './storePurchase'

const PRODUCT = 'com.zanto.vorda.coins.490'

const purchase = (transactionId: string, more: Partial<StorePurchase> = {}): StorePurchase => ({
  id: transactionId,
  transactionId,
  productId: PRODUCT,
  purchaseToken: 'token',
  purchaseState: 'purchased',
  ...more,
})

const refusal = (code: string) => Object.assign(new Error('refused'), { code })

/** Creates a service that returns `answers` one after another, a store, and storage for idempotency keys. */
function world(...answers: (CoinTopUpStatus | Error)[]) {
  const keys = new Map<string, string>()
  const sent: string[] = []
  const finished: string[] = []
  let made = 0
  const settlement: RedeemPurchaseContext = {
    platform: 'GOOGLE',
    viewerId: 'mina',
    async api(_path, { body }) {
      sent.push(storePurchaseInput.parse(body).idempotencyKey.slice(-1))
      const answer = answers.shift()
      if (answer === undefined || answer instanceof Error) throw answer
      return { id: `top-up ${sent.length}`, status: answer } as CoinTopUp
    },
    intents: {
      async intentKey(viewerId, scope) {
        const key = keys.get(viewerId + scope) ?? `00000000-0000-4000-8000-00000000000${++made}`
        keys.set(viewerId + scope, key)
        return key
      },
      clearIntent: async (viewerId, scope) => void keys.delete(viewerId + scope),
    },
    finish: async ({ id }) => void finished.push(id),
    priceOf: () => ({ amountMinor: 199, currency: 'USD' }),
  }
  return { settlement, keys, sent, finished }
}

test.each<[CoinTopUpStatus, string, boolean]>([
  ['PAID', 'PAID', true],
  ['REFUNDED', 'CLOSED', true],
  ['REVIEW_REQUIRED', 'CLOSED', true],
  ['PENDING', 'PENDING', false],
  ['FAILED', 'PENDING', false],
  ['CANCELED', 'PENDING', false],
])(
  'with the top-up status %s, the purchase is %s and finished at the store: %s',
  async (answer, status, isFinished) => {
    const { settlement, keys, finished } = world(answer)
    const result = await redeemStorePurchase({ ...settlement, purchase: purchase('a') })
    expect(result).toMatchObject({ status, finished: isFinished, order: { status: answer } })
    expect([finished.length, keys.size]).toEqual(isFinished ? [1, 0] : [0, 1])
  },
)

test('every retry sends the same idempotency key, until the service reports a conflict', async () => {
  const conflict = refusal('IDEMPOTENCY_CONFLICT')
  const { settlement, sent } = world(refusal('NETWORK_ERROR'), conflict, conflict, 'PAID')
  const redeem = () => redeemStorePurchase({ ...settlement, purchase: purchase('a') })
  await expect(redeem()).rejects.toMatchObject({ code: 'NETWORK_ERROR' })
  await expect(redeem()).rejects.toBe(conflict)
  expect(await redeem()).toMatchObject({ status: 'PAID' })
  expect(sent).toEqual(['1', '1', '2', '2'])
})

test("a credited purchase counts as paid even if it can't be finished in the store or its key can't be deleted", async () => {
  const fails = () => Promise.reject(new Error('no'))
  const store = world('PAID')
  const one = { ...store.settlement, purchase: purchase('a'), finish: fails }
  expect(await redeemStorePurchase(one)).toMatchObject({ status: 'PAID', finished: false })
  expect(store.keys.size).toBe(1)

  const { settlement } = world('PAID')
  const intents = { ...settlement.intents, clearIntent: fails }
  const other = { ...settlement, purchase: purchase('a'), intents }
  expect(await redeemStorePurchase(other)).toMatchObject({ status: 'PAID', finished: false })
})

test('recovering purchases continues after one of them fails, and reports which ones are done', async () => {
  const { settlement, finished } = world(
    'PAID',
    refusal('STORE_TRANSACTION_OWNED'),
    new Error('connection lost'),
    'DISPUTED',
  )
  const done: string[] = []
  const summary = await recoverStorePurchases({
    ...settlement,
    settled: key => done.push(key),
    purchases: [
      purchase('paid'),
      purchase('paid'),
      purchase('other', { productId: `${PRODUCT}a` }),
      purchase('waiting', { purchaseState: 'pending' }),
      purchase('owned'),
      purchase('unread', { purchaseToken: '' }),
      purchase('lost'),
      purchase('disputed'),
    ],
  })
  expect(summary).toMatchObject({
    credited: [{ id: 'top-up 1' }],
    pending: 1,
    failed: [
      { code: 'STORE_TRANSACTION_OWNED' },
      { code: 'STORE_RECEIPT_INVALID' },
      { code: 'UNKNOWN' },
      { code: 'DISPUTED' },
    ],
  })
  expect(done).toEqual(['paid', 'owned', 'disputed'])
  expect(finished).toEqual(done)
})

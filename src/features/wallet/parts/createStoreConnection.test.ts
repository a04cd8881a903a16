import type { CoinTopUpStatus } from '@/contract/commerce'
import { purchases, store } from '@/platform/purchases/fake'
import type { StorePurchase } from '@/rules/wallet/storePurchase'
import { connectStore } from '../fixtures/connectStore'

const PRODUCT = 'com.zanto.vorda.coins.490'

const purchase = (id: string, more: Partial<StorePurchase> = {}): StorePurchase => ({
  id,
  productId: PRODUCT,
  purchaseToken: `token ${id}`,
  purchaseState: 'purchased',
  ...more,
})
const refusal = (code: string) => Object.assign(new Error(code), { code })
const settle = () => new Promise(setImmediate)

beforeEach(() => {
  store.unfinished = []
  store.reconnects = 0
  store.bought = []
  store.products = [{ id: PRODUCT, displayPrice: '$4.99', price: 4.99, currency: 'USD' }]
  store.buy = async () => {}
  store.finish = async ({ id }) => void (store.unfinished = store.unfinished.filter(one => one.id !== id))
})

async function openPhone(...answers: (CoinTopUpStatus | Error)[]) {
  const phone = connectStore(purchases, answers)
  const { connection } = phone
  await settle()
  store.events?.onConnected()
  await settle()
  const buy = async () => {
    await connection.buy('pack', PRODUCT, 'account')
    await settle()
  }
  const tell = async (bought: StorePurchase) => {
    store.unfinished = [...store.unfinished.filter(({ id }) => id !== bought.id), bought]
    store.events?.onPurchase(bought)
    await settle()
  }
  return { ...phone, buy, tell }
}

test('pays and credits only once when "buy" is pressed twice and the store reports the purchase twice', async () => {
  const { connection, sent, credited, stored, buy, tell } = await openPhone('PAID')
  await buy()
  await buy()
  expect(store.bought).toEqual([[PRODUCT, 'account']])
  expect(connection.get()).toMatchObject({ busy: 'pack', purchaseRequested: true })
  expect(stored.get('doubt')).toBe('1')

  await tell(purchase('a'))
  await tell(purchase('a'))
  expect([sent, credited, store.unfinished]).toEqual([['token a'], ['token a'], []])
  expect(connection.get()).toMatchObject({
    busy: null,
    verifying: false,
    order: { id: 'token a' },
    purchaseRequested: false,
  })
  expect(stored.has('doubt')).toBe(false)
})

test('credits a payment that was not credited before the app restarted', async () => {
  store.unfinished = [purchase('a'), purchase('b', { purchaseState: 'pending' })]
  const { connection, credited } = await openPhone('PAID')
  expect(credited).toEqual(['token a'])
  expect(connection.get()).toMatchObject({ order: null, recovery: { pending: 1 } })
})

test('restoring purchases completes an already credited purchase in the store, without adding its coins again', async () => {
  const { connection, sent, credited, buy, tell } = await openPhone('PAID')
  const { finish } = store
  store.finish = async () => {
    throw refusal('service-error')
  }
  await buy()
  await tell(purchase('a'))
  expect(store.unfinished).toHaveLength(1)
  store.finish = finish
  await connection.restore()
  expect([sent, credited, store.unfinished]).toEqual([['token a'], ['token a'], []])
})

test('completes a purchase in the store even when the viewer signs out while the coins are being added', async () => {
  const { connection, sent, tell } = await openPhone('PAID')
  const credited = tell(purchase('a'))
  connection.close()
  await credited
  expect([sent, store.unfinished]).toEqual([['token a'], []])
})

test('when the response to a purchase is lost, restoring purchases adds the coins and removes the error', async () => {
  const { connection, credited, stored, buy, tell } = await openPhone(refusal('NETWORK_ERROR'), 'PAID')
  await buy()
  await tell(purchase('a', { transactionId: 'order-1' }))
  expect(connection.get()).toMatchObject({ busy: null, errorCode: 'NETWORK_ERROR', failedOrderId: 'order-1' })
  expect(stored.get('doubt')).toBe('1')
  await connection.restore()
  expect([credited, store.unfinished]).toEqual([['token a'], []])
  expect(connection.get()).toMatchObject({
    error: null,
    errorCode: null,
    notice: null,
    purchaseRequested: false,
  })
  expect(stored.has('doubt')).toBe(false)
})

test('warns that a failed payment may have gone through, until the store lists no open purchase', async () => {
  const { connection, stored, buy } = await openPhone()
  store.buy = async () => store.events?.onPurchaseError(refusal('service-error'))
  await buy()
  expect(connection.get()).toMatchObject({ diagnostic: { result: 'unresolved' }, purchaseRequested: true })
  await connection.restore()
  expect(connection.get()).toMatchObject({
    diagnostic: null,
    purchaseRequested: false,
    noticeKind: 'nothing_to_restore',
  })
  expect(stored.has('doubt')).toBe(false)
})

test('crediting a purchase removes the warning about an earlier failed payment', async () => {
  const { connection, stored, buy, tell } = await openPhone('PAID')
  store.buy = async () => store.events?.onPurchaseError(refusal('service-error'))
  await buy()
  store.buy = async () => {}
  await buy()
  await tell(purchase('a'))
  expect(connection.get()).toMatchObject({ diagnostic: null, purchaseRequested: false, error: null })
  expect(stored.has('doubt')).toBe(false)
})

test('shows no error for a purchase that belongs to another account on the same phone', async () => {
  store.unfinished = [purchase('a')]
  const { connection } = await openPhone(refusal('STORE_ACCOUNT_MISMATCH'), refusal('STORE_ACCOUNT_MISMATCH'))
  expect(connection.get()).toMatchObject({ diagnostic: null, error: null, recovery: { failed: [] } })
  await connection.restore()
  expect(connection.get()).toMatchObject({ diagnostic: null, noticeKind: 'nothing_to_restore' })
  expect(store.unfinished).toHaveLength(1)
})

test('removes the error about a purchase when the service says that it belongs to another account', async () => {
  store.unfinished = [purchase('a')]
  const { connection } = await openPhone(refusal('NETWORK_ERROR'), refusal('STORE_ACCOUNT_MISMATCH'))
  expect(connection.get()).toMatchObject({ diagnostic: { result: 'unresolved' } })
  void connection.recheckPurchases()
  await settle()
  expect(connection.get()).toMatchObject({ diagnostic: null, error: null, recovery: { failed: [] } })
})

test('keeps showing the credited coins when a second search for open purchases finds nothing', async () => {
  const { connection, credited, buy, tell } = await openPhone(refusal('NETWORK_ERROR'), 'PAID')
  await buy()
  await tell(purchase('a'))
  void connection.recheckPurchases()
  void connection.recheckPurchases()
  await settle()
  expect(credited).toEqual(['token a'])
  expect(connection.get()).toMatchObject({ recovery: { credited: [{ id: 'token a' }] } })
})

test.each([
  ['an open purchase of the pack', 'STORE_ACCOUNT_MISMATCH', 'taken', 1],
  [
    'a credited purchase of the pack, which the app then completes',
    'STORE_TRANSACTION_OWNED',
    'nothing_to_restore',
    0,
  ],
])(
  'when another account has %s, the error %s leads to the notice "%s"',
  async (_, code, noticeKind, openPurchases) => {
    const { connection, buy } = await openPhone(refusal(code))
    store.unfinished = [purchase('a')]
    store.buy = async () => store.events?.onPurchaseError(refusal('already-owned'))
    await buy()
    expect(connection.get()).toMatchObject({ busy: null, diagnostic: null, error: null, noticeKind })
    expect(store.unfinished).toHaveLength(openPurchases)
  },
)

test.each([
  ['pending', () => store.events?.onPurchase(purchase('a', { purchaseState: 'pending' }))],
  ['cancelled', () => store.events?.onPurchaseError(refusal('user-cancelled'))],
])(
  'credits a payment that the store reported as %s, but that went through while the app was in the background',
  async (_, report) => {
    const { connection, credited, buy } = await openPhone('PAID')
    void connection.recheckPurchases()
    store.buy = async () => report()
    await buy()
    expect(credited).toEqual([])
    store.unfinished = [purchase('a')]
    void connection.recheckPurchases()
    await settle()
    expect([credited, store.unfinished]).toEqual([['token a'], []])
    expect(connection.get()).toMatchObject({ noticeKind: null, recovery: { credited: [{ id: 'token a' }] } })
  },
)

test('after the store was unreachable, opening two pages that sell coins reconnects only once', async () => {
  const { connection } = await openPhone()
  connection.open()
  expect(store.reconnects).toBe(0)
  store.events?.onStoreError(refusal('init-connection'))
  connection.open()
  connection.open()
  await settle()
  expect(store.reconnects).toBe(1)
})

test.each([
  ['the payment window was closed', 'user-cancelled', null, false],
  ['the store failed', 'service-error', 'unavailable', true],
])('packs can be bought again after %s', async (_, code, notice, doubt) => {
  const { connection, stored, buy } = await openPhone()
  store.buy = async () => store.events?.onPurchaseError(refusal(code))
  await buy()
  expect(connection.get().busy).toBeNull()
  expect(connection.get().notice === null).toBe(notice === null)
  expect(stored.has('doubt')).toBe(doubt)
})

test('opens no payment window and shows no error when the checkout could not be prepared', async () => {
  const { connection, prepared, buy } = await openPhone()
  prepared.answer = false
  await buy()
  expect(store.bought).toEqual([])
  expect(connection.get()).toMatchObject({ busy: null, notice: null, error: null, purchaseRequested: false })
})

test('credits an open purchase at once when the store says that the pack is already owned', async () => {
  const { credited, buy } = await openPhone('PAID')
  store.unfinished = [purchase('a')]
  store.buy = async () => store.events?.onPurchaseError(refusal('already-owned'))
  await buy()
  expect([credited, store.unfinished]).toEqual([['token a'], []])
})

test('loads the prices again when the store returned none', async () => {
  const { connection, pause } = await openPhone()
  const priced = store.products
  store.products = []
  pause.over = () => void (store.products = priced)
  await connection.loadProducts([PRODUCT])
  expect(connection.get().products).toEqual(priced)
})

test('blocks payments in a country whose store does not allow them in apps', async () => {
  store.storefront = async () => ' cn '
  const { connection } = await openPhone()
  expect(connection.get()).toMatchObject({ paymentBlock: { stage: 'connect' }, storefrontPending: false })
})

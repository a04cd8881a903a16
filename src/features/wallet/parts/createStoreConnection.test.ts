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

test('a purchase is credited, finished and told once, and a second tap buys nothing', async () => {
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

test('what an earlier start left open is credited at the next one', async () => {
  store.unfinished = [purchase('a'), purchase('b', { purchaseState: 'pending' })]
  const { connection, credited } = await openPhone('PAID')
  expect(credited).toEqual(['token a'])
  expect(connection.get()).toMatchObject({ order: null, recovery: { pending: 1 } })
})

test('a credited purchase that the store did not finish is finished by the next recovery, and not sent again', async () => {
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

test('a purchase that is being credited when its viewer leaves is still finished with the store', async () => {
  const { connection, sent, tell } = await openPhone('PAID')
  const credited = tell(purchase('a'))
  connection.close()
  await credited
  expect([sent, store.unfinished]).toEqual([['token a'], []])
})

test('a lost answer keeps the purchase open and its reason on screen, and asking again credits it', async () => {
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

test('a payment that failed is in doubt until the store says that nothing is open', async () => {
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

test('a purchase that is credited ends the doubt about the one before', async () => {
  const { connection, stored, buy, tell } = await openPhone('PAID')
  store.buy = async () => store.events?.onPurchaseError(refusal('service-error'))
  await buy()
  store.buy = async () => {}
  await buy()
  await tell(purchase('a'))
  expect(connection.get()).toMatchObject({ diagnostic: null, purchaseRequested: false, error: null })
  expect(stored.has('doubt')).toBe(false)
})

test('what another account of the phone has paid for is kept from this one', async () => {
  store.unfinished = [purchase('a')]
  const { connection } = await openPhone(refusal('STORE_ACCOUNT_MISMATCH'), refusal('STORE_ACCOUNT_MISMATCH'))
  expect(connection.get()).toMatchObject({ diagnostic: null, error: null, recovery: { failed: [] } })
  await connection.restore()
  expect(connection.get()).toMatchObject({ diagnostic: null, noticeKind: 'nothing_to_restore' })
  expect(store.unfinished).toHaveLength(1)
})

test('trouble with what another account has paid for is over once the service says whose it is', async () => {
  store.unfinished = [purchase('a')]
  const { connection } = await openPhone(refusal('NETWORK_ERROR'), refusal('STORE_ACCOUNT_MISMATCH'))
  expect(connection.get()).toMatchObject({ diagnostic: { result: 'unresolved' } })
  void connection.lookAgain()
  await settle()
  expect(connection.get()).toMatchObject({ diagnostic: null, error: null, recovery: { failed: [] } })
})

test('coins that are credited late are still told of when a second look finds nothing', async () => {
  const { connection, credited, buy, tell } = await openPhone(refusal('NETWORK_ERROR'), 'PAID')
  await buy()
  await tell(purchase('a'))
  void connection.lookAgain()
  void connection.lookAgain()
  await settle()
  expect(credited).toEqual(['token a'])
  expect(connection.get()).toMatchObject({ recovery: { credited: [{ id: 'token a' }] } })
})

test('whoever wants the pack that another account has left open is told so, and that the others are for sale', async () => {
  const mismatch = refusal('STORE_ACCOUNT_MISMATCH')
  store.unfinished = [purchase('a')]
  const { connection, buy } = await openPhone(mismatch, mismatch)
  store.buy = async () => store.events?.onPurchaseError(refusal('already-owned'))
  await buy()
  expect(connection.get()).toMatchObject({ busy: null, diagnostic: null, error: null, noticeKind: 'taken' })
})

test('a payment that goes through while the app rests is credited on return', async () => {
  const { connection, credited, buy, tell } = await openPhone('PAID')
  void connection.lookAgain()
  await buy()
  await tell(purchase('a', { purchaseState: 'pending' }))
  expect(credited).toEqual([])
  store.unfinished = [purchase('a')]
  void connection.lookAgain()
  await settle()
  expect([credited, store.unfinished]).toEqual([['token a'], []])
})

test('a page that sells coins connects a store that could not be reached before', async () => {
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
  ['closing the payment window', 'user-cancelled', null, false],
  ['a store that fails', 'service-error', 'unavailable', true],
])('%s frees the packs again', async (_, code, notice, doubt) => {
  const { connection, stored, buy } = await openPhone()
  store.buy = async () => store.events?.onPurchaseError(refusal(code))
  await buy()
  expect(connection.get().busy).toBeNull()
  expect(connection.get().notice === null).toBe(notice === null)
  expect(stored.has('doubt')).toBe(doubt)
})

test('a checkout that measurement refuses ends without a word', async () => {
  const { connection, prepared, buy } = await openPhone()
  prepared.answer = false
  await buy()
  expect(store.bought).toEqual([])
  expect(connection.get()).toMatchObject({ busy: null, notice: null, error: null, purchaseRequested: false })
})

test('an owned pack is looked for at once', async () => {
  const { credited, buy } = await openPhone('PAID')
  store.unfinished = [purchase('a')]
  store.buy = async () => store.events?.onPurchaseError(refusal('already-owned'))
  await buy()
  expect([credited, store.unfinished]).toEqual([['token a'], []])
})

test('prices that the store leaves out at first are asked for again', async () => {
  const { connection, pause } = await openPhone()
  const priced = store.products
  store.products = []
  pause.over = () => void (store.products = priced)
  await connection.loadProducts([PRODUCT])
  expect(connection.get().products).toEqual(priced)
})

test('a store in a country without payments in apps blocks them', async () => {
  store.storefront = async () => ' cn '
  const { connection } = await openPhone()
  expect(connection.get()).toMatchObject({ paymentBlock: { stage: 'connect' }, storefrontPending: false })
})

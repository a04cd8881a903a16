import * as iap from 'expo-iap'
import type { CoinTopUpStatus } from '@/contract/commerce'
import { createPhoneStore } from '@/platform/purchases/createPhoneStore'
import { nativeStore } from '@/platform/purchases/fixtures/nativeStore'
import { connectStore } from '../fixtures/connectStore'

jest.mock(
  'expo-iap/build/ExpoIapModule',
  () =>
    jest.requireActual<typeof import('@/platform/purchases/fixtures/nativeStore')>(
      '@/platform/purchases/fixtures/nativeStore',
    ).nativeModule,
)

const PRODUCT = 'com.zanto.vorda.coins.490'
const PAID = { id: 'a', productId: PRODUCT, purchaseToken: 'token a' }

const settle = () => new Promise(resolve => setTimeout(resolve, 20))

/** Runs the store package's real JavaScript on a mocked native module. */
async function openPhone(...answers: CoinTopUpStatus[]) {
  const phone = connectStore(
    createPhoneStore(async () => iap),
    answers,
  )
  await settle()
  nativeStore.calls = []
  const buy = async () => {
    await phone.connection.buy('pack', PRODUCT, 'account')
    await settle()
  }
  return { ...phone, buy }
}

beforeEach(() =>
  Object.assign(nativeStore, {
    connected: false,
    failingConnects: 0,
    country: 'KR',
    payment: null,
    ignoredFinishes: 0,
    open: [],
  }),
)

test('sells coins without a warning when the store reports no country', async () => {
  nativeStore.country = null
  const { connection, stored } = await openPhone()
  expect(connection.get()).toMatchObject({
    connected: true,
    storefrontPending: false,
    paymentBlock: null,
    diagnostic: null,
    error: null,
    noticeKind: null,
    purchaseRequested: false,
  })
  expect(stored.has('doubt')).toBe(false)
})

test('credits a payment as soon as the store reports it, to the account that has paid', async () => {
  const { credited, buy } = await openPhone('PAID')
  nativeStore.payment = 'paid'
  await buy()
  expect([credited, nativeStore.open]).toEqual([['paid by account'], []])
})

test('credits a payment that went through after the payment window was closed', async () => {
  const { connection, credited, stored, pause, buy } = await openPhone('PAID')
  nativeStore.payment = 'user-cancelled'
  await buy()
  expect(connection.get()).toMatchObject({ noticeKind: 'cancelled', diagnostic: { result: 'cancelled' } })

  let looks = 0
  pause.over = () => {
    if (++looks === 2) nativeStore.open = [PAID]
  }
  await buy()
  expect([credited, nativeStore.open]).toEqual([['token a'], []])
  expect(connection.get()).toMatchObject({ busy: null, noticeKind: null, diagnostic: null })
  expect(stored.has('doubt')).toBe(false)
})

test('when the store has disconnected, the next press on a pack reconnects and opens the payment window', async () => {
  const { connection, buy } = await openPhone()
  nativeStore.connected = false
  await buy()
  expect(nativeStore.calls).toEqual(['buy', 'connect', 'buy'])
  expect(connection.get()).toMatchObject({ busy: 'pack', diagnostic: null, noticeKind: null })
})

test('when the store is unreachable, does not warn that a payment may have gone through', async () => {
  const { connection, stored, buy } = await openPhone()
  Object.assign(nativeStore, { connected: false, failingConnects: 1 })
  await buy()
  expect(nativeStore.calls).toEqual(['buy', 'connect'])
  expect(connection.get()).toMatchObject({
    busy: null,
    purchaseRequested: false,
    diagnostic: { family: 'STORE_TRANSIENT', purchaseRequested: false },
  })
  expect(stored.has('doubt')).toBe(false)
})

test('completes a purchase in the store again when the store still lists it as open', async () => {
  Object.assign(nativeStore, { open: [PAID], ignoredFinishes: 1 })
  const { sent } = await openPhone('PAID')
  expect([sent, nativeStore.open]).toEqual([['token a'], []])
})

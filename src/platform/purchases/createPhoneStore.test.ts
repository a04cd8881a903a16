import * as iap from 'expo-iap'
import { createPhoneStore } from './createPhoneStore'
import { nativeStore } from './fixtures/nativeStore'

jest.mock(
  'expo-iap/build/ExpoIapModule',
  () => jest.requireActual<typeof import('./fixtures/nativeStore')>('./fixtures/nativeStore').nativeModule,
)

const settle = () => new Promise(resolve => setTimeout(resolve, 20))

async function open() {
  const told: string[] = []
  const client = createPhoneStore(async () => iap).open({
    onConnected: () => told.push('connected'),
    onPurchase: () => {},
    onPurchaseError: () => {},
    onStoreError: error => told.push(String(Reflect.get(Object(error), 'code'))),
  })
  await settle()
  return { client, told }
}

test('loads prices and unfinished purchases even after the phone has cut the connection to the store', async () => {
  const { client } = await open()
  nativeStore.connected = false
  expect(await client.products(['pack'])).toMatchObject([{ id: 'pack', displayPrice: '$4.99' }])
  nativeStore.connected = false
  expect(await client.unfinished()).toEqual([])
  client.close()
})

test("reports when the store can't be reached, and connects on the next attempt", async () => {
  nativeStore.failingConnects = 1
  const { client, told } = await open()
  expect(told).toEqual(['init-connection'])
  expect(await client.reconnect()).toBe(true)
  expect(told).toEqual(['init-connection', 'connected'])
  client.close()
})

import * as iap from 'expo-iap'
import { createPhoneStore } from './createPhoneStore'

/** The phone's side of the package, whose own script runs here. Once it is cut off, it answers nothing. */
const mockPhone = {
  connected: false,
  /** How many of the next attempts to connect fail. */
  away: 0,
  calls: [] as string[],
  listeners: new Map<string, (event: unknown) => void>(),
  answer<Answer>(call: string, answer: Answer) {
    mockPhone.calls.push(call)
    if (mockPhone.connected) return answer
    throw Object.assign(new Error('Billing client not ready'), { code: 'not-prepared' })
  },
}
jest.mock('expo-iap/build/ExpoIapModule', () => {
  const native = {
    addListener(name: string, listener: () => void) {
      mockPhone.listeners.set(name, listener)
      return { remove: () => mockPhone.listeners.delete(name) }
    },
    async initConnection() {
      mockPhone.calls.push('connect')
      mockPhone.connected = mockPhone.away-- <= 0
      return mockPhone.connected
    },
    endConnection: async () => true,
    fetchProducts: async (_type: string, [id]: string[]) =>
      mockPhone.answer('prices', [
        { id, platform: 'android', displayPrice: '$4.99', price: 4.99, currency: 'USD' },
      ]),
    getAvailableItems: async () => mockPhone.answer('purchases', []),
    requestPurchase: async () => mockPhone.answer('buy', null),
  }
  return { __esModule: true, default: native, getNativeModule: () => native, NATIVE_ERROR_CODES: {} }
})

beforeEach(() => Object.assign(mockPhone, { connected: false, away: 0, calls: [] }))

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

test('what may be asked twice is asked again once the phone has cut the store off, and no payment is', async () => {
  const { client } = await open()
  mockPhone.connected = false
  expect(await client.products(['pack'])).toMatchObject([{ id: 'pack', displayPrice: '$4.99' }])
  mockPhone.connected = false
  expect(await client.unfinished()).toEqual([])

  mockPhone.calls = []
  mockPhone.connected = false
  await expect(client.buy('pack', 'account')).rejects.toMatchObject({ code: 'not-prepared' })
  await settle()
  expect(mockPhone.calls).toEqual(['buy', 'connect'])
  await client.buy('pack', 'account')
  client.close()
})

test('a store that can’t be reached says so, and can be connected later', async () => {
  mockPhone.away = 1
  const { client, told } = await open()
  expect(told).toEqual(['init-connection'])
  expect(await client.reconnect()).toBe(true)
  expect(told).toEqual(['init-connection', 'connected'])
  client.close()
})

import { isMmpEvent, parseMmpEvent } from './parseMmpEvent'
import { toAirbridgeEvent } from './toAirbridgeEvent'

const UUID = '0b9f3c52-6a1d-4e57-9c3e-2f8a7d1b4c60'

const event = (name: string, payload: object) => ({
  version: 1,
  eventId: UUID,
  occurredAt: '2026-01-02T03:04:05.000Z',
  environment: 'production',
  platform: 'android',
  name,
  payload,
})

const sent = { vorda_event_id: UUID, vorda_event_version: 1, vorda_environment: 'production' }
const topUp = {
  transactionId: 't1',
  productId: 'coins.100',
  amount: 1.99,
  currency: 'USD',
  coinAmount: 100,
  store: 'google',
  amountSource: 'store_verified',
}
const playback = { workId: 'w1', contentId: 'e1', contentType: 'episode', sessionId: UUID, activeSeconds: 0 }

test('maps a refunded top-up to a canceled order with its price, currency and value', () => {
  expect(toAirbridgeEvent(event('coin_topup_refunded', topUp))).toEqual({
    category: 'airbridge.ecommerce.order.canceled',
    semanticAttributes: {
      currency: 'USD',
      transactionID: 't1',
      inAppPurchased: true,
      products: [{ productID: 'coins.100', quantity: 1, price: 1.99, currency: 'USD' }],
    },
    customAttributes: { ...sent, coin_amount: 100, store: 'google', amount_source: 'store_verified' },
    value: 1.99,
  })
})

test('leaves out unknown details of a playback', () => {
  const started = toAirbridgeEvent(event('playback_started', playback))
  expect(started).toEqual({
    category: 'vorda_playback_started',
    semanticAttributes: {},
    customAttributes: {
      ...sent,
      work_id: 'w1',
      content_id: 'e1',
      content_type: 'episode',
      session_id: UUID,
      active_seconds: 0,
    },
  })
  const completed = event('playback_completed', { ...playback, episodeId: 'e1', durationSeconds: 60 })
  expect(toAirbridgeEvent(completed).customAttributes).toMatchObject({
    episode_id: 'e1',
    duration_seconds: 60,
  })
})

test.each([
  [{ workId: 'w1', contentType: 'work' }, 'w1'],
  [{ workId: 'w1', contentType: 'episode', episodeId: 'e1' }, 'e1'],
  [{ workId: 'w1', contentType: 'short', episodeId: 'e1', contentId: 'c1' }, 'c1'],
])('viewing %j is tracked as viewing the product "%s"', (payload, productID) => {
  const { semanticAttributes } = toAirbridgeEvent(event('content_viewed', payload))
  expect(semanticAttributes).toEqual({ products: [{ productID, quantity: 1 }] })
})

test('refuses an invalid event, even when reading it throws', () => {
  const broken = Object.defineProperty({}, 'name', {
    enumerable: true,
    get: () => {
      throw new Error('gone')
    },
  })
  const wrong = [null, broken, event('content_viewed', { workId: 'w1', contentType: 'trailer' })]
  expect(wrong.map(parseMmpEvent)).toEqual([null, null, null])
  expect(isMmpEvent(event('login_completed', { method: 'email' }))).toBe(true)
  expect(() => toAirbridgeEvent({})).toThrow(new TypeError('Invalid MMP event'))
})

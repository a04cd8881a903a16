import {
  autoRentNotCharged,
  autoRentReason,
  autoRentReasonForCode,
  instantRentFallback,
} from './autoRentReason'
import { sheetView } from './sheetView'

const affordable = { skip: true, frozen: false, available: true, coins: 100, balance: 100 }

test.each([
  [{}, null],
  [{ skip: false, frozen: true }, 'off'],
  [{ frozen: true, available: false }, 'frozen'],
  [{ available: undefined, coins: undefined }, 'missing'],
  [{ coins: 0 }, 'missing'],
  [{ balance: undefined }, 'network'],
  [{ balance: 99 }, 'coins'],
  [{ balance: 99, shownPrice: 60 }, 'offer'],
  [{ shownPrice: 100 }, null],
])('with %j, the reason against a rental without confirmation is %s', (change, reason) => {
  expect(instantRentFallback({ ...affordable, ...change })).toBe(reason)
})

test.each([
  [{ loaded: false, failed: true }, 'error'],
  [{ frozen: true, available: false }, 'paused'],
  [{ coins: undefined }, 'unavailable'],
  [{ coins: 0, balance: 0 }, 'unavailable'],
  [{ balance: undefined }, 'loading'],
  [{ balance: 99 }, 'short'],
])('with %j the rental sheet shows "%s"', (change, view) => {
  expect(sheetView({ loaded: true, failed: false, ...affordable, ...change })).toBe(view)
})

test.each([
  ['INSUFFICIENT_COINS', 'coins'],
  ['COIN_LOT_REVIEW_REQUIRED', 'frozen'],
  ['OFFER_NOT_FOUND', 'missing'],
  ['OFFER_CHANGED', 'offer'],
  ['IDEMPOTENCY_CONFLICT', 'network'],
  [null, 'network'],
])('a rental that fails with the code %s gives the viewer the reason "%s"', (code, reason) => {
  expect(autoRentReasonForCode(code)).toBe(reason)
})

test('the message says that no coins were charged, unless the outcome of the purchase is uncertain', () => {
  expect(autoRentNotCharged('en', 'network')).toBe('We could not confirm whether coins were charged.')
  expect(autoRentNotCharged('en', 'offer')).toBe('No coins were charged.')
  expect([autoRentReason('off'), autoRentReason('on')]).toEqual(['off', null])
})

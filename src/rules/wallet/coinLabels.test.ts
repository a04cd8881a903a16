import {
  coinEntryKindLabel,
  coinOfferUnavailableLabel,
  receiptStatusLabel,
  topUpStatusLabel,
} from './coinLabels'

test('the status "PAID" has different labels for top-ups and receipts, and unknown codes have a general label', () => {
  expect([topUpStatusLabel('PAID', 'en'), receiptStatusLabel('PAID', 'en')]).toEqual([
    'Coins added',
    'Complete',
  ])
  expect(receiptStatusLabel('CANCELED', 'fr')).toBe('Canceled')
  expect(topUpStatusLabel('constructor', 'en')).toBe('Under review')
  expect(coinEntryKindLabel('GIFT', 'en')).toBe('Coin activity')
  expect(coinOfferUnavailableLabel(null, 'en')).toBe('Not available right now')
})

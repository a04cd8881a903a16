import {
  coinEntryKindLabel,
  coinOfferUnavailableLabel,
  receiptStatusLabel,
  topUpStatusLabel,
} from './coinLabels'

test('top-ups and receipts word a status differently, and codes of a later version have a label', () => {
  expect([topUpStatusLabel('PAID', 'en'), receiptStatusLabel('PAID', 'en')]).toEqual([
    'Coins added',
    'Complete',
  ])
  expect(receiptStatusLabel('CANCELED', 'fr')).toBe('Canceled')
  expect(topUpStatusLabel('constructor', 'en')).toBe('Under review')
  expect(coinEntryKindLabel('GIFT', 'en')).toBe('Coin activity')
  expect(coinOfferUnavailableLabel(null, 'en')).toBe('Not available right now')
})

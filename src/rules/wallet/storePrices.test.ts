import { storeDisplayPrice, storePriceOf } from './storePrices'

const product = { id: 'pack', displayPrice: '$1.99' }

test.each([
  [1.99, 'USD', 199],
  [120, 'JPY', 120],
  [0, 'USD', 0],
  [1.99, 'usd', null],
  [-1, 'USD', null],
  [NaN, 'USD', null],
  [null, 'USD', null],
])('a price of %s %s is %s in the smallest unit', (price, currency, amountMinor) => {
  const expected = amountMinor === null ? null : { amountMinor, currency }
  expect(storePriceOf([{ ...product, price, currency }], 'pack')).toEqual(expected)
})

test('a pack that the store does not sell has no store price', () => {
  expect(storeDisplayPrice([product], { storeProductId: 'pack' })).toBe('$1.99')
  expect(storeDisplayPrice([{ ...product, id: '' }], { storeProductId: '' })).toBeNull()
  expect(storeDisplayPrice([{ ...product, displayPrice: '' }], { storeProductId: 'pack' })).toBeNull()
  expect(storePriceOf([product], 'other')).toBeNull()
})

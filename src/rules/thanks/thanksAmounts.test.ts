import { availableThanksPolicy } from './availableThanksPolicy'
import {
  THANKS_AMOUNT_LADDER,
  thanksAmountValid,
  thanksClampAmount,
  thanksInitialAmount,
  thanksQuickAmounts,
  thanksSliderMarks,
  thanksSliderPosition,
  thanksSliderStops,
  thanksStep,
  thanksStopIndex,
} from './thanksAmounts'

const range = (minimumCoins: number, maximumCoins: number) => ({ amounts: [], minimumCoins, maximumCoins })

test.each([
  [1, 1_000_000, THANKS_AMOUNT_LADDER],
  [300, 5000, [300, 400, 500, 600, 700, 800, 1000, 2000, 3000, 4000, 5000]],
  [150, 450, [150, 175, 200, 250, 300, 400, 450]],
  [1, 50, [50]],
  [120_000, 300_000, [120_000]],
])('for a range from %s to %s coins, the slider offers %j', (min, max, stops) => {
  expect(thanksSliderStops(range(min, max))).toEqual(stops)
})

test('a policy with a range allows every whole amount in it, and one with a list only the listed amounts', () => {
  expect([299, 300, 2500, 2500.5].map(n => thanksAmountValid(range(300, 5000), n))).toEqual([
    false,
    true,
    true,
    false,
  ])
  expect([120.4, 9000].map(n => thanksClampAmount(range(300, 5000), n))).toEqual([300, 5000])
  const list = { amounts: [300, 100] }
  expect([200, 201, NaN].map(n => thanksClampAmount(list, n))).toEqual([100, 300, 100])
  expect([200, 300].map(n => thanksAmountValid(list, n))).toEqual([false, true])
})

test('the amounts are evenly spaced on the slider, and a step leads to the next amount', () => {
  const positions = [500, 1000, 1500, 5, 1_000_000].map(n => thanksSliderPosition(THANKS_AMOUNT_LADDER, n))
  expect(positions).toEqual([1 / 3, 1 / 2, 12.5 / 24, 0, 1])
  expect(thanksSliderPosition([50], 50)).toBe(0)
  const stops = [100, 200, 400]
  expect(thanksStopIndex(stops, 300)).toBe(1)
  expect([thanksStep(stops, 250, 1), thanksStep(stops, 250, -1)]).toEqual([400, 200])
  expect([thanksStep(stops, 400, 1), thanksStep(stops, 100, -1), thanksStep([], 1, 1)]).toEqual([400, 100, 0])
})

const policy = {
  id: '7f1c1f60-5f0a-4f7e-9a51-0c2b8f3f9d11',
  enabled: true,
  amounts: [1000, 100, 500],
  version: 3,
}

test('sorts the amounts of a policy, and ignores its range if a listed amount is outside it', () => {
  const read = availableThanksPolicy(policy)
  expect(read).toEqual({
    id: policy.id,
    enabled: true,
    amounts: [100, 500, 1000],
    minimumCoins: null,
    maximumCoins: null,
  })
  const stops = thanksSliderStops(read)
  expect([thanksQuickAmounts(stops), thanksSliderMarks(stops)]).toEqual([
    [500, 1000],
    [500, 1000],
  ])
  expect(availableThanksPolicy({ ...policy, minimumCoins: 200, maximumCoins: 1000 })?.minimumCoins).toBeNull()
  expect(availableThanksPolicy({ ...policy, minimumCoins: 100, maximumCoins: 1000 })?.minimumCoins).toBe(100)
  expect(thanksInitialAmount({ amounts: [300, 700] })).toBe(300)
  expect(thanksInitialAmount({ amounts: [1000], minimumCoins: 100, maximumCoins: 1000 })).toBe(500)
})

test.each([
  { enabled: false },
  { id: 'policy' },
  { amounts: undefined },
  { amounts: [100, 100] },
  { amounts: [0.5] },
  { amounts: [2_147_483_648] },
  { amounts: Array.from({ length: 25 }, (_, n) => n + 1) },
])('no Thanks can be sent under a policy with %j', change => {
  expect(availableThanksPolicy({ ...policy, ...change })).toBeNull()
})

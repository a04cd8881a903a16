import { episodePriceProblem, recommendedEpisodePrice, stepEpisodePrice } from './episodePrice'

test.each([
  [10, null],
  [5000, null],
  [0, 'too-low'],
  [-10, 'too-low'],
  [5010, 'too-high'],
  [75, 'off-step'],
  [70.5, 'not-a-number'],
  ['70', 'not-a-number'],
])('a price of %s coins has the problem: %s (null: none)', (price, problem) => {
  expect(episodePriceProblem(price)).toBe(problem)
})

test.each([
  [119.9, 30],
  [120, 50],
  [180, 70],
  [240, 90],
  [36000, 90],
  [0, null],
  [Infinity, null],
])('the recommended price for a video of %s seconds is %s coins (null: none)', (seconds, coins) => {
  expect(recommendedEpisodePrice(seconds)).toBe(coins)
})

test.each([
  [70, 1, 80],
  [75, 1, 90],
  [74, 1, 80],
  [10, -1, 10],
  [7000, -1, 5000],
  [0, -1, 10],
  [NaN, 1, 80],
  [43, 0, 40],
])('a price of %s coins, changed by %s steps, becomes %s coins', (current, steps, price) => {
  expect(stepEpisodePrice(current, steps)).toBe(price)
})

import { CoinActivityTotalsSchema } from './channelAnalytics'
import { OrderStatusSchema } from './envelope'

test('a report on coin activity must contain totals for each order status and no other', () => {
  const none = { count: 0, coins: '0' }
  const { PENDING, ...others } = Object.fromEntries(OrderStatusSchema.options.map(state => [state, none]))
  expect(CoinActivityTotalsSchema.safeParse({ PENDING, ...others }).success).toBe(true)
  expect(CoinActivityTotalsSchema.safeParse(others).success).toBe(false)
  expect(CoinActivityTotalsSchema.safeParse({ PENDING, ...others, LOST: none }).success).toBe(false)
})

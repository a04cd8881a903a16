import { CoinActivityTotalsSchema } from './channelAnalytics'
import { OrderStatusSchema } from './envelope'

test('the totals of coin activity must contain each order status and no unknown one', () => {
  const none = { count: 0, coins: '0' }
  const { PENDING, ...others } = Object.fromEntries(OrderStatusSchema.options.map(state => [state, none]))
  expect(CoinActivityTotalsSchema.safeParse({ PENDING, ...others }).success).toBe(true)
  expect(CoinActivityTotalsSchema.safeParse(others).success).toBe(false)
  expect(CoinActivityTotalsSchema.safeParse({ PENDING, ...others, LOST: none }).success).toBe(false)
})

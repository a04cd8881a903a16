import { createWorld } from '../world/createWorld'
import { createTopUp, packs, settleTopUp } from './topUps'
import { reward, spendCoins, walletOf } from './wallet'

test('free coins do not make up for spent ones when a top-up is refunded', () => {
  const now = Date.now()
  const mina = { id: 'mina', email: 'mina@vorda.example', name: 'Mina', emailVerified: true }
  const account = createWorld().getOrCreateAccount({ ...mina, createdAt: new Date(now) })
  const topUp = createTopUp(account, packs[0]!, now, { isTest: true })
  settleTopUp(account, topUp, 'PAID', now)
  spendCoins(account, 'PURCHASE', account.coins, now)
  reward(account, topUp.coins, 7, now)
  expect(() => settleTopUp(account, topUp, 'REFUNDED', now)).toThrow('have been used')
  expect(walletOf(account, now)).toMatchObject({ balance: topUp.coins, rewardBalance: topUp.coins })
})

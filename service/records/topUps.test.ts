import { createWorld } from '../world/createWorld'
import { createTopUp, packs, settleTopUp } from './topUps'
import { reward, spendCoins, walletOf } from './wallet'

test('refuses to refund a top-up whose coins were spent, even if the account has enough free coins', () => {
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

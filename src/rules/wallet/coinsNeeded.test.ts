import type { CoinWallet } from '@/contract/commerce'
import { coinsNeeded } from './coinsNeeded'

const rental = { coins: 100, title: null }
const thanks = { ...rental, thanksEpisodeId: 'e1' }
const wallet = (balance: number, rewardBalance = 0) => ({ balance, rewardBalance }) as CoinWallet

test.each([
  ['all coins can pay for an episode', rental, wallet(100, 60), { usable: 100, missing: 0, enough: true }],
  ['free coins cannot pay for a Thanks', thanks, wallet(100, 60), { usable: 40, missing: 60, enough: false }],
  [
    'no coins are missing while the balance is unknown',
    rental,
    null,
    { usable: null, missing: 0, enough: false },
  ],
  [
    'no coins are missing when there is nothing to buy',
    null,
    wallet(5),
    { usable: 5, missing: 0, enough: false },
  ],
])('%s', (_, target, held, needed) => {
  expect(coinsNeeded(target, held)).toEqual(needed)
})

import type { CoinWallet } from '@/contract/commerce'
import type { CoinTarget } from '../rentals/coinTarget'
import { thanksPaidBalance } from '../thanks/thanksReceipt'

/**
 * Returns how many coins the viewer can use for `target`, and how many are missing. While the balance is
 * unknown, none are missing.
 */
export function coinsNeeded(target: CoinTarget | null, wallet: CoinWallet | null) {
  const usable = target?.thanksEpisodeId ? thanksPaidBalance(wallet) : (wallet?.balance ?? null)
  const missing = target && usable !== null ? Math.max(0, target.coins - usable) : 0
  return { usable, missing, enough: target !== null && usable !== null && missing === 0 }
}

import type { PublicConfig } from '@/contract/viewer'

export type CoinsView = 'loading' | 'error' | 'paused' | 'ready' | 'closed'

type CoinsState = Readonly<{
  walletLoaded: boolean
  packsLoaded: boolean
  failed: boolean
  frozen?: boolean
  payments?: PublicConfig['payments']
}>

/** What the coins screen shows of the top-up. */
export function coinsView({ walletLoaded, packsLoaded, failed, frozen, payments }: CoinsState): CoinsView {
  if (!walletLoaded || !packsLoaded) return failed ? 'error' : 'loading'
  if (frozen) return 'paused'
  return payments && payments !== 'UNAVAILABLE' ? 'ready' : 'closed'
}

import type { PublicConfig } from '@/contract/viewer'

type CoinsView = 'loading' | 'error' | 'paused' | 'ready' | 'closed'

type CoinsState = Readonly<{
  walletLoaded: boolean
  packsLoaded: boolean
  failed: boolean
  frozen?: boolean
  /** The service's public configuration; null if it could not be loaded. */
  config: Pick<PublicConfig, 'payments'> | null
}>

export function coinsView({ walletLoaded, packsLoaded, failed, frozen, config }: CoinsState): CoinsView {
  if (!walletLoaded || !packsLoaded) return failed ? 'error' : 'loading'
  if (frozen) return 'paused'
  if (!config) return 'error'
  return config.payments && config.payments !== 'UNAVAILABLE' ? 'ready' : 'closed'
}

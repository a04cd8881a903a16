import type { PublicConfig } from '@/contract/viewer'

type CoinsView = 'loading' | 'error' | 'paused' | 'ready' | 'closed'

type CoinsState = Readonly<{
  walletLoaded: boolean
  packsLoaded: boolean
  failed: boolean
  frozen?: boolean
  /** The settings of the service; null when they could not be read. */
  config: Pick<PublicConfig, 'payments'> | null
}>

/** What the coins screen shows of the top-up. */
export function coinsView({ walletLoaded, packsLoaded, failed, frozen, config }: CoinsState): CoinsView {
  if (!walletLoaded || !packsLoaded) return failed ? 'error' : 'loading'
  if (frozen) return 'paused'
  if (!config) return 'error'
  return config.payments && config.payments !== 'UNAVAILABLE' ? 'ready' : 'closed'
}

import { useState } from 'react'
import type { LoadResult } from '@/client/useRead'
import type { CoinWallet } from '@/contract/commerce'
import { useLoadFailed } from './useLoadFailed'

export interface BalanceStatus {
  /** True once the balance has loaded for the first time. */
  loaded: boolean
  /** True while the balance reloads after coins were added or spent. */
  reloading: boolean
  /** True when the balance could not be loaded. */
  failed: boolean
}

export function useBalanceStatus(wallet: Pick<LoadResult<CoinWallet>, 'data' | 'error'>): BalanceStatus {
  const [loadedBefore, setLoadedBefore] = useState(false)
  const loaded = loadedBefore || wallet.data !== null
  if (loaded !== loadedBefore) setLoadedBefore(loaded)
  return { loaded, reloading: loaded && wallet.data === null, failed: useLoadFailed(wallet) }
}

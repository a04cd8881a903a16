import { useState } from 'react'
import type { Load } from '@/client/useRead'
import type { CoinWallet } from '@/contract/commerce'
import { useReadFailed } from './useReadFailed'

export interface Counting {
  /** The balance has been known here before. */
  known: boolean
  /** Coins have moved since, and are being counted. */
  counting: boolean
  /** It could not be read. */
  failed: boolean
}

/** Tells a balance that is not known any more from one that never was: only the first is missing on an open page. */
export function useBalanceStatus(wallet: Pick<Load<CoinWallet>, 'data' | 'error'>): Counting {
  const [before, setBefore] = useState(false)
  const known = before || wallet.data !== null
  if (known !== before) setBefore(known)
  return { known, counting: known && wallet.data === null, failed: useReadFailed(wallet) }
}

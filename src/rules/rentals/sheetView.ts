export type SheetView = 'loading' | 'error' | 'paused' | 'unavailable' | 'rent' | 'short'

type SheetState = Readonly<{
  /** The offers, the wallet and the rental settings have all arrived. */
  loaded: boolean
  failed: boolean
  frozen?: boolean
  available: boolean
  /** The price. */
  coins?: number | null
  balance?: number | null
}>

/** What the rental sheet shows of an episode. */
export function sheetView({ loaded, failed, frozen, available, coins, balance }: SheetState): SheetView {
  if (!loaded) return failed ? 'error' : 'loading'
  if (frozen) return 'paused'
  if (!available || typeof coins !== 'number') return 'unavailable'
  if (typeof balance !== 'number') return 'loading'
  return balance >= coins ? 'rent' : 'short'
}

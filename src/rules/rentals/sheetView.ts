import type { Access } from '@/contract/works'
import { ADULT_VERIFICATION_REASON } from '../auth/ageRules'

type SheetView = 'loading' | 'error' | 'paused' | 'unavailable' | 'rent' | 'short'

type SheetState = Readonly<{
  /** True when the offers, the wallet and the rental settings have loaded. */
  loaded: boolean
  failed: boolean
  frozen?: boolean
  available: boolean
  /** The price in coins. */
  coins?: number | null
  balance?: number | null
}>

/** Returns what the rental sheet shows. `short` means that the viewer has too few coins. */
export function sheetView({ loaded, failed, frozen, available, coins, balance }: SheetState): SheetView {
  if (!loaded) return failed ? 'error' : 'loading'
  if (frozen) return 'paused'
  // An offer without a price cannot be bought.
  if (!available || !coins) return 'unavailable'
  if (typeof balance !== 'number') return 'loading'
  return balance >= coins ? 'rent' : 'short'
}

/** `counting`: the balance has changed, and the new one is still loading. */
export type RentalSheetState = SheetView | 'verify' | 'owned' | 'counting'

interface RentalState extends SheetState {
  counting: boolean
  /**
   * The viewer's access to the episode, from the work's data. Null when an offer is available, because the
   * access is not needed then.
   */
  work: Readonly<{
    loading: boolean
    failed: boolean
    access: Readonly<Pick<Access, 'state' | 'reason'>> | null
  }> | null
}

const WATCHABLE: readonly Access['state'][] = ['FREE', 'ENTITLED', 'YOUTUBE']

/** True when the viewer may watch the episode without paying and without an age check. */
export const isWatchable = (access: Readonly<Pick<Access, 'state'>> | null | undefined): boolean =>
  WATCHABLE.some(state => state === access?.state)

/**
 * Like `sheetView`, but also for an episode without an offer, which may be free, owned or need an age check.
 */
export function rentalSheetState({ work, counting, ...state }: RentalState): RentalSheetState {
  if (work?.access?.reason === ADULT_VERIFICATION_REASON) return 'verify'
  if (isWatchable(work?.access)) return 'owned'
  if (work?.failed) return 'error'
  if (work?.loading) return 'loading'
  return counting && state.available && state.coins ? 'counting' : sheetView(state)
}

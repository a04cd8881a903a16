import type { Access } from '@/contract/works'
import { ADULT_VERIFICATION_REASON } from '../auth/ageRules'

type SheetView = 'loading' | 'error' | 'paused' | 'unavailable' | 'rent' | 'short'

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
  /** Nothing can be bought for no coins. */
  if (!available || !coins) return 'unavailable'
  if (typeof balance !== 'number') return 'loading'
  return balance >= coins ? 'rent' : 'short'
}

/** In "counting" coins have moved, and nobody knows yet how many there are. */
export type RentalView = SheetView | 'verify' | 'owned' | 'counting'

interface RentalState extends SheetState {
  counting: boolean
  /** No offer for the episode stands: what the work says of the episode decides. Null while there is one. */
  work: Readonly<{
    loading: boolean
    failed: boolean
    access: Readonly<Pick<Access, 'state' | 'reason'>> | null
  }> | null
}

const WATCHABLE: readonly Access['state'][] = ['FREE', 'ENTITLED', 'YOUTUBE']

/** Whether somebody who may watch an episode has to do nothing more. */
export const isWatchable = (access: Readonly<Pick<Access, 'state'>> | null | undefined): boolean =>
  WATCHABLE.some(state => state === access?.state)

/** The same, also for an episode that has no offer, because it needs no coins or another proof first. */
export function rentalView({ work, counting, ...state }: RentalState): RentalView {
  if (work?.access?.reason === ADULT_VERIFICATION_REASON) return 'verify'
  if (isWatchable(work?.access)) return 'owned'
  if (work?.failed) return 'error'
  if (work?.loading) return 'loading'
  return counting && state.available && state.coins ? 'counting' : sheetView(state)
}

import type { AttendanceStatus } from '@/contract/attendance'
import type { Access } from '@/contract/works'
import type { CoinTarget } from '../rentals/coinTarget'

export type ResumePrice =
  | Readonly<{ kind: 'free' | 'owned' }>
  | Readonly<{
      kind: 'paid'
      coins: number
      /** Coins that the viewer still lacks. */
      short: number
    }>

/** The episode that the viewer can continue watching. */
export type ResumeItem = Readonly<{
  /** The name of the work. */
  title: string
  episodeTitle: string
  episodeId: string
  thumbnailUrl: string | null
  access?: Access
}>

type PricedAccess = Readonly<Pick<Access, 'state'> & Partial<Pick<Access, 'purchaseAllowed' | 'priceCoins'>>>

export function resumePrice(access: PricedAccess | null | undefined, balance: number): ResumePrice | null {
  if (access?.state === 'FREE') return { kind: 'free' }
  if (access?.state === 'ENTITLED') return { kind: 'owned' }
  if (access?.state !== 'LOCKED' || access.purchaseAllowed === false) return null
  const coins = access.priceCoins ?? 0
  return coins > 0 ? { kind: 'paid', coins, short: Math.max(0, coins - balance) } : null
}

/** What a viewer is offered after checking in. */
export type ArrivalStep =
  | Readonly<{ cta: 'continue-episode'; label: string }>
  | Readonly<{ cta: 'back-to-episode'; label: string; short: number }>
  | Readonly<{ cta: 'resume-work'; label: string; price?: ResumePrice }>
  | Readonly<{ cta: 'find' }>

type Arrival = Readonly<{
  /** What the viewer needs coins for. */
  target?: Readonly<Pick<CoinTarget, 'coins' | 'title'>> | null
  /** The viewer's coins, including those from the check-in. */
  balance: number
  resume?: Readonly<{ title: string; access?: PricedAccess | null }> | null
}>

/**
 * Returns what to offer the viewer after a check-in. What they need coins for comes first, then the episode
 * that they can continue.
 */
export function attendanceArrival({ target, balance, resume }: Arrival): ArrivalStep {
  if (target && target.coins > 0) {
    const label = target.title ?? ''
    const short = target.coins - balance
    return short > 0 ? { cta: 'back-to-episode', label, short } : { cta: 'continue-episode', label }
  }
  if (!resume) return { cta: 'find' }
  const price = resumePrice(resume.access, balance)
  return { cta: 'resume-work', label: resume.title, ...(price && { price }) }
}

type TodaysCoins = Readonly<Pick<AttendanceStatus, 'claimedToday' | 'todayCoins' | 'eligible'>>

/**
 * Returns whether today's check-in would cover the missing coins. Null when the viewer cannot check in or has
 * enough coins.
 */
export function attendanceCoversShortfall(
  status: TodaysCoins | null | undefined,
  need: number,
): 'covers' | 'short' | null {
  if (!status || status.claimedToday || status.eligible === false || need <= 0) return null
  return status.todayCoins >= need ? 'covers' : 'short'
}

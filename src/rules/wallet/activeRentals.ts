import type { CoinPurchase } from '@/contract/commerce'
import { dateOf } from '@/copy/format'

type Rental = Readonly<Pick<CoinPurchase, 'rentalState' | 'expiresAt' | 'startDeadline'>>

const LIVE_STATES: readonly string[] = ['RENTED', 'ACTIVE']

/** Returns how many rentals can be watched, and when the first of them ends. */
export function activeRentals(
  purchases: readonly Rental[],
  now: Date | number,
): { count: number; soonest: Date | null } {
  let count = 0
  let soonest: Date | null = null
  for (const { rentalState, expiresAt, startDeadline } of purchases) {
    if (!LIVE_STATES.includes(rentalState)) continue
    const endsAt = rentalState === 'ACTIVE' ? expiresAt : startDeadline
    const endDate = dateOf(endsAt)
    // A rental without `endsAt` never ends. One with an invalid date counts as ended.
    const hasEnded = endsAt && (!endDate || endDate.getTime() <= now.valueOf())
    if (hasEnded) continue
    count += 1
    if (endDate && (!soonest || endDate < soonest)) soonest = endDate
  }
  return { count, soonest }
}

/**
 * Returns the current time to pass to `timeLeft` for rentals. If the phone's clock is behind, returns the
 * start of the newest rental instead. Otherwise a new rental for 365 days would show 366.
 */
export function rentalReferenceTime(
  purchases: readonly Readonly<Pick<CoinPurchase, 'createdAt' | 'startedAt'>>[],
  now: Date,
): Date {
  const startDates = purchases.flatMap(({ createdAt, startedAt }) => [dateOf(createdAt), dateOf(startedAt)])
  return startDates.reduce<Date>((latest, date) => (date && date > latest ? date : latest), now)
}

type TimeLeft = Readonly<{ unit: 'minutes' | 'hours' | 'days'; value: number }>

/** Returns the remaining time, rounded up in each unit: 59.5 minutes become 1 hour. */
export function timeLeft(until: Date | number, now: Date | number): TimeLeft {
  const minutes = Math.max(1, Math.ceil((until.valueOf() - now.valueOf()) / 60_000))
  if (minutes < 60) return { unit: 'minutes', value: minutes }
  const hours = Math.ceil(minutes / 60)
  return hours < 48 ? { unit: 'hours', value: hours } : { unit: 'days', value: Math.ceil(hours / 24) }
}

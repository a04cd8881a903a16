import { z } from 'zod'
import { lazySchema } from './lazySchema'

/**
 * Coins for checking in on each day of a seven-day cycle: 140 in total, or 90 with `ATTENDANCE_LADDER_90`.
 */
export const ATTENDANCE_LADDER: readonly number[] = Object.freeze([10, 10, 20, 10, 10, 20, 60])
export const ATTENDANCE_LADDER_90: readonly number[] = Object.freeze([10, 10, 10, 10, 10, 10, 30])
export const ATTENDANCE_CYCLE_DAYS = ATTENDANCE_LADDER.length
export const REWARD_EXPIRY_DAYS = 7

/** Returns the coins for checking in on `day`. Day 8 is day 1 of the next cycle. */
export function attendanceCoins(day: number, ladder: readonly number[] = ATTENDANCE_LADDER): number {
  const index = (Math.trunc(day) - 1) % ATTENDANCE_CYCLE_DAYS
  return ladder[index < 0 ? index + ATTENDANCE_CYCLE_DAYS : index] ?? 0
}

export function attendanceLadderFor(value: number, threshold = 0): readonly number[] {
  return threshold !== 0 && value >= threshold ? ATTENDANCE_LADDER_90 : ATTENDANCE_LADDER
}

export const AttendanceTimeZoneSchema = lazySchema(() => z.string().min(1).max(64))

export const AttendanceClaimRequestSchema = lazySchema(() =>
  z.strictObject({ timeZone: AttendanceTimeZoneSchema.optional() }),
)
export type AttendanceClaimRequest = z.infer<typeof AttendanceClaimRequestSchema>

const coins = () => z.int().min(0)
const cycleDay = () => z.int().min(1).max(ATTENDANCE_CYCLE_DAYS)

export const RewardLotSchema = lazySchema(() => z.object({ coins: coins(), expiresAt: z.string() }))
export type RewardLot = z.infer<typeof RewardLotSchema>

export const AttendanceStatusSchema = lazySchema(() =>
  z.object({
    day: z.string().regex(/^\d{4}-\d{2}-\d{2}$/),
    timeZone: z.string().optional(),
    /** False until the service knows the account's time zone, which decides when an attendance day begins. */
    timeZoneSet: z.boolean().optional(),
    nextDayAt: z.string().optional(),
    claimedToday: z.boolean(),
    /** The day of the cycle (1 to 7) that was claimed today or, before the claim, can be claimed today. */
    streakDay: cycleDay(),
    claimedDays: z.array(cycleDay()),
    ladder: z.array(coins()).length(ATTENDANCE_CYCLE_DAYS),
    todayCoins: coins(),
    tomorrowCoins: coins(),
    expiresAt: z.string(),
    rewardBalance: coins(),
    lots: z.array(RewardLotSchema),
    /** False when the viewer may not claim attendance coins, absent otherwise. */
    eligible: z.literal(false).optional(),
  }),
)
export type AttendanceStatus = z.infer<typeof AttendanceStatusSchema>

export const AttendanceClaimSchema = lazySchema(() =>
  z.object({
    /** False when the day had been claimed before this request. */
    claimed: z.boolean(),
    day: z.string(),
    streakDay: cycleDay(),
    coins: coins(),
    expiresAt: z.string(),
    balance: coins(),
    rewardBalance: coins(),
    status: AttendanceStatusSchema,
  }),
)
export type AttendanceClaim = z.infer<typeof AttendanceClaimSchema>

import {
  ATTENDANCE_CYCLE_DAYS,
  ATTENDANCE_LADDER,
  attendanceCoins,
  REWARD_EXPIRY_DAYS,
  type AttendanceStatus,
} from '@/contract/attendance'
import { APP_LOGIN_REWARD_COINS, type AppLoginRewardStatus } from '@/contract/pushAndRewards'
import { calendarDayIn, isTimeZone, SERVICE_TIME_ZONE } from '../records/calendarDays'
import { reward, walletOf, type ExpiringCoins } from '../records/wallet'
import type { Account, World } from '../world/createWorld'
import { perAccount } from '../world/perAccount'
import { signedIn, type Handlers } from './handler'

const iso = (instant: number) => new Date(instant).toISOString()

interface AttendanceState {
  timeZone: string | null
  /** The calendar day of the last check-in, and which day of the weekly reward cycle it was. */
  last: { day: number; streakDay: number } | null
}

const attendanceState = perAccount<AttendanceState>(() => ({ timeZone: null, last: null }))

/** `requestedTimeZone` applies until a check-in has stored a time zone for the account. */
function attendanceOf(
  world: World,
  account: Account,
  requestedTimeZone: string | undefined,
): AttendanceStatus {
  const attendance = attendanceState(account)
  const now = world.clock()
  const timeZone =
    attendance.timeZone ??
    (requestedTimeZone && isTimeZone(requestedTimeZone) ? requestedTimeZone : SERVICE_TIME_ZONE)
  const today = calendarDayIn(timeZone, now)
  const { checkedInDays } = world.scenarioSettings
  // In some scenarios, the viewer has already checked in on the days before today.
  if (checkedInDays) attendance.last ??= { day: today.number - 1, streakDay: checkedInDays }
  const { last } = attendance
  const claimedToday = last?.day === today.number
  const claimedYesterday = last?.day === today.number - 1
  // The streak starts again after a missed day, and after the last day of the cycle.
  const previousStreakDay = claimedYesterday ? last.streakDay % ATTENDANCE_CYCLE_DAYS : 0
  const streakDay = claimedToday ? last.streakDay : previousStreakDay + 1
  const { rewardBalance = 0, rewardLots = [] } = walletOf(account, now)
  return {
    day: today.name,
    timeZone,
    timeZoneSet: attendance.timeZone !== null,
    nextDayAt: iso(today.endsAfter(1)),
    claimedToday,
    streakDay,
    claimedDays: ATTENDANCE_LADDER.map((_, index) => index + 1).filter(
      day => day < streakDay || (claimedToday && day === streakDay),
    ),
    ladder: [...ATTENDANCE_LADDER],
    todayCoins: attendanceCoins(streakDay),
    tomorrowCoins: attendanceCoins(streakDay + 1),
    expiresAt: iso(calendarDayIn(SERVICE_TIME_ZONE, now).endsAfter(REWARD_EXPIRY_DAYS)),
    rewardBalance,
    lots: rewardLots,
  }
}

/** The coins for the first sign-in in the app. `lot` is null until the person claims them. */
const firstSignInReward = perAccount<{ lot: ExpiringCoins | null; at: number }>(() => ({ lot: null, at: 0 }))

function firstSignInStatusOf(world: World, account: Account): AppLoginRewardStatus {
  const now = world.clock()
  const signInReward = firstSignInReward(account)
  // In some scenarios, the viewer has already received and spent these coins.
  if (world.scenarioSettings.rewardSpent) signInReward.lot ??= { coins: 0, expiresAt: now }
  const { lot, at } = signInReward
  return {
    coins: APP_LOGIN_REWARD_COINS,
    claimed: lot !== null,
    eligible: lot === null,
    grantedAt: lot && iso(at),
    expiresAt: lot && iso(lot.expiresAt),
    remainingCoins: lot && lot.expiresAt > now ? lot.coins : 0,
  }
}

export const rewardHandlers: Handlers = {
  attendance: call => attendanceOf(call.world, signedIn(call), call.query.timeZone),
  claimAttendance: call => {
    const { world, body } = call
    const account = signedIn(call)
    const attendance = attendanceState(account)
    if (body.timeZone && isTimeZone(body.timeZone)) attendance.timeZone ??= body.timeZone
    const { claimedToday, streakDay, todayCoins } = attendanceOf(world, account, undefined)
    if (!claimedToday) {
      const now = world.clock()
      reward(account, todayCoins, REWARD_EXPIRY_DAYS, now)
      attendance.last = {
        day: calendarDayIn(attendance.timeZone ?? SERVICE_TIME_ZONE, now).number,
        streakDay,
      }
    }
    const status = attendanceOf(world, account, undefined)
    return {
      claimed: !claimedToday,
      day: status.day,
      streakDay,
      coins: todayCoins,
      expiresAt: status.expiresAt,
      balance: account.coins,
      rewardBalance: status.rewardBalance,
      status,
    }
  },

  appLoginReward: call => firstSignInStatusOf(call.world, signedIn(call)),
  claimAppLoginReward: call => {
    const account = signedIn(call)
    const now = call.world.clock()
    const signInReward = firstSignInReward(account)
    const isEligible = firstSignInStatusOf(call.world, account).eligible
    if (isEligible) {
      signInReward.lot = reward(account, APP_LOGIN_REWARD_COINS, REWARD_EXPIRY_DAYS, now)
      signInReward.at = now
    }
    const { balance, rewardBalance = 0 } = walletOf(account, now)
    const coins = APP_LOGIN_REWARD_COINS
    return {
      claimed: isEligible,
      coins,
      balance,
      rewardBalance,
      status: firstSignInStatusOf(call.world, account),
    }
  },
}

import { useWallet } from '@/client/reads'
import { useAttendance } from './useAttendance'

/**
 * Returns the time zone in which the account's free coins expire at the end of a day. Null until the wallet
 * has loaded.
 */
export function useRewardTimeZone(): string | undefined | null {
  const { data } = useWallet()
  const { status } = useAttendance()
  return data ? (data.rewardTimeZone ?? status?.timeZone) : null
}

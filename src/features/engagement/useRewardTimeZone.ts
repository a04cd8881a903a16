import { useWallet } from '@/client/reads'
import { useAttendance } from './useAttendance'

/**
 * Free coins expire at the end of a day in this time zone. Null until the wallet has loaded, and undefined if
 * the service names no time zone.
 */
export function useRewardTimeZone(): string | undefined | null {
  const { data } = useWallet()
  const { status } = useAttendance()
  return data ? (data.rewardTimeZone ?? status?.timeZone) : null
}

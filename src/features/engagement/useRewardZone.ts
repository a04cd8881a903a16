import { useWallet } from '@/client/reads'
import { useAttendance } from './useAttendance'

/** Where the free coins of the account end with the day, wherever the phone is. Null while it is being asked for. */
export function useRewardZone(): string | undefined | null {
  const { data, loading } = useWallet()
  const { status } = useAttendance()
  return data?.rewardTimeZone ?? (loading ? null : status?.timeZone)
}

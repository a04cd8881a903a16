import { useWallet } from '@/client/reads'
import { useAttendance } from './useAttendance'

/** Where the free coins of the account end with the day, wherever the phone is. Null until the wallet has told. */
export function useRewardZone(): string | undefined | null {
  const { data } = useWallet()
  const { status } = useAttendance()
  return data ? (data.rewardTimeZone ?? status?.timeZone) : null
}

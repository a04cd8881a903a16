import { useEffect, useEffectEvent, useState } from 'react'
import { useAppFirstLoginReward } from './useAppFirstLoginReward'

/** Reloads the coin balance of a page when the coins for the first sign-in are added. */
export function useReloadOnLoginReward(reload: () => Promise<unknown>): void {
  const { status } = useAppFirstLoginReward().state
  const [initialStatus] = useState(status)
  const reloadBalance = useEffectEvent(() => void reload())
  useEffect(() => {
    if (status?.claimed && status !== initialStatus) reloadBalance()
  }, [status, initialStatus])
}

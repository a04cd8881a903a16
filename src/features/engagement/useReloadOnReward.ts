import { useEffect, useEffectEvent, useState } from 'react'
import { useAppFirstLoginReward } from './useAppFirstLoginReward'

/** Reloads a coin balance on screen when the reward for the first sign-in arrives. */
export function useReloadOnReward(reload: () => Promise<unknown>): void {
  const { status } = useAppFirstLoginReward().state
  const [first] = useState(status)
  const arrived = useEffectEvent(() => void reload())
  useEffect(() => {
    if (status?.claimed && status !== first) arrived()
  }, [status, first])
}

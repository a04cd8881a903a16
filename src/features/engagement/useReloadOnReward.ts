import { useEffect, useEffectEvent, useState } from 'react'
import { useAppFirstLoginReward } from './useAppFirstLoginReward'

/** Reads coins anew when the first sign-in's reward turns out to have come while they are shown. */
export function useReloadOnReward(reload: () => Promise<unknown>): void {
  const { status } = useAppFirstLoginReward().state
  const [first] = useState(status)
  const arrived = useEffectEvent(() => void reload())
  useEffect(() => {
    if (status?.claimed && status !== first) arrived()
  }, [status, first])
}

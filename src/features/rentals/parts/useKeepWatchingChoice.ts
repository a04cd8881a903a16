import { useEffect, useState } from 'react'
import { useVorda } from '@/client/useVorda'
import { keepWatchingDecided, rememberKeepWatchingDecided } from './keepWatchingMemory'
import { useKeepWatching } from '../useKeepWatching'

/**
 * `useKeepWatching` for the rental sheet. On each device, the sheet asks once about "Keep watching", before
 * the first rental.
 */
export function useKeepWatchingChoice() {
  const viewerId = useVorda().viewer?.id
  // Starts as true, so that the sheet doesn't ask before the stored decision has loaded.
  const [hasDecided, setHasDecided] = useState(true)
  useEffect(() => {
    let cancelled = false
    void keepWatchingDecided(viewerId).then(answer => !cancelled && setHasDecided(answer))
    return () => void (cancelled = true)
  }, [viewerId])

  const keepWatching = useKeepWatching(() => {
    setHasDecided(true)
    void rememberKeepWatchingDecided(viewerId)
  })
  const mustAsk = keepWatching.loaded && !keepWatching.on && !hasDecided
  return {
    ...keepWatching,
    /** True when the viewer has to choose "Keep watching" or not before renting. */
    mustAsk,
    /** Also true until the viewer has answered, because "on" is preselected. */
    on: keepWatching.on || mustAsk,
    turnOff: mustAsk ? keepWatching.decline : keepWatching.turnOff,
  }
}

export type KeepWatchingChoice = ReturnType<typeof useKeepWatchingChoice>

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
  const [decided, setDecided] = useState(true)
  useEffect(() => {
    let left = false
    void keepWatchingDecided(viewerId).then(answer => !left && setDecided(answer))
    return () => void (left = true)
  }, [viewerId])

  const keep = useKeepWatching(() => {
    setDecided(true)
    void rememberKeepWatchingDecided(viewerId)
  })
  const mustAsk = keep.known && !keep.on && !decided
  return {
    ...keep,
    /** True when the viewer has to choose "Keep watching" or not before renting. */
    mustAsk,
    /** Also true until the viewer has answered, because "on" is preselected. */
    on: keep.on || mustAsk,
    turnOff: mustAsk ? keep.decline : keep.turnOff,
  }
}

export type KeepWatchingChoice = ReturnType<typeof useKeepWatchingChoice>

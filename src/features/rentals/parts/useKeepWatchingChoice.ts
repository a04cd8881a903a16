import { useEffect, useState } from 'react'
import { useVorda } from '@/client/useVorda'
import { keepWatchingDecided, rememberKeepWatchingDecided } from './keepWatchingMemory'
import { useKeepWatching } from '../useKeepWatching'

/** In the rental sheet, whoever has not answered yet on this device is asked before the first rental. */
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
  const asks = keep.known && !keep.on && !decided
  return {
    ...keep,
    /** The viewer has to answer before the first rental. */
    asks,
    /** Nobody has said no yet, so it is offered as on. */
    on: keep.on || asks,
    turnOff: asks ? keep.decline : keep.turnOff,
  }
}

export type KeepWatchingChoice = ReturnType<typeof useKeepWatchingChoice>

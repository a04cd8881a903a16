import { useEffect, useEffectEvent, useState } from 'react'
import { useScreenReader } from '@/platform/screenReader'
import { createIdleTimer } from './createIdleTimer'

interface IdleHiding {
  /** The controls may go. */
  idle: boolean
  ms: number
  hide: () => void
}

/**
 * Hides controls once nothing has stirred for a while, but never while they are read aloud. The answer starts the
 * wait over: call it for whatever the viewer does, and for each focus.
 */
export function useIdleHiding({ idle, ms, hide }: IdleHiding): () => void {
  const readAloud = useScreenReader()
  const [{ stir, wait }] = useState(() => createIdleTimer(ms))
  const leave = useEffectEvent(hide)
  const waiting = idle && !readAloud
  useEffect(() => (waiting ? wait(() => leave()) : undefined), [waiting, wait])
  return stir
}

import { useEffect, useEffectEvent, useState } from 'react'
import { useScreenReader } from '@/platform/screenReader'
import { createIdleTimer } from './createIdleTimer'

interface IdleHiding {
  /** True while the controls may hide by themselves. */
  idle: boolean
  ms: number
  hide: () => void
}

/**
 * Hides the controls after `ms` without activity, but never while a screen reader is on. Returns a function
 * that restarts the wait. Call it whenever the viewer does something or moves the focus.
 */
export function useIdleHiding({ idle, ms, hide }: IdleHiding): () => void {
  const readAloud = useScreenReader()
  const [{ restart, wait }] = useState(() => createIdleTimer(ms))
  const leave = useEffectEvent(hide)
  const waiting = idle && !readAloud
  useEffect(() => (waiting ? wait(() => leave()) : undefined), [waiting, wait])
  return restart
}

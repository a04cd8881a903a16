import { useEffect, useEffectEvent, useState } from 'react'
import { useScreenReader } from '@/platform/screenReader'
import { createIdleTimer } from './createIdleTimer'

interface IdleHiding {
  /** True while the controls may hide by themselves. */
  canHide: boolean
  ms: number
  hide: () => void
}

/**
 * Hides the controls after `ms` without activity, but never while a screen reader is on. Returns a function
 * that restarts the wait. Call it whenever the viewer does something or moves the focus.
 */
export function useIdleHiding({ canHide, ms, hide }: IdleHiding): () => void {
  const screenReaderOn = useScreenReader()
  const [{ restart, wait }] = useState(() => createIdleTimer(ms))
  const hideControls = useEffectEvent(hide)
  const willHide = canHide && !screenReaderOn
  useEffect(() => (willHide ? wait(() => hideControls()) : undefined), [willHide, wait])
  return restart
}

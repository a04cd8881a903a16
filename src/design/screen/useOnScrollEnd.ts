import { use, useEffect, useEffectEvent } from 'react'
import { ScrollEndContext } from './ScrollEndProvider'

/**
 * Calls `callback` whenever the page is scrolled near its end. Lists pass false for `enabled` while they
 * load, when they are complete and after a failure.
 */
export function useOnScrollEnd(enabled: boolean, callback: () => void): void {
  const subscribe = use(ScrollEndContext)
  const tell = useEffectEvent(callback)
  useEffect(() => {
    if (enabled && subscribe) return subscribe(() => tell())
  }, [enabled, subscribe])
}

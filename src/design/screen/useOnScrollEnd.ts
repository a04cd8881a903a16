import { use, useEffect, useEffectEvent } from 'react'
import { ScrollEndContext } from './ScrollEndProvider'

/**
 * Calls back at every move of the page near its end, as long as it is enabled.
 * A list switches itself off while it loads, when it is complete and after a failure.
 */
export function useOnScrollEnd(enabled: boolean, callback: () => void): void {
  const subscribe = use(ScrollEndContext)
  const tell = useEffectEvent(callback)
  useEffect(() => {
    if (enabled && subscribe) return subscribe(() => tell())
  }, [enabled, subscribe])
}

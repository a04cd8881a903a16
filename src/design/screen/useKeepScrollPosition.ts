import { useEffect, useState } from 'react'
import type { NativeScrollEvent } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { createStore } from '@/rules/createStore'

/** Whatever has not been read by then is said to be missing at the top of the page. */
const LONGEST_MS = 5000

/**
 * A page reads everything anew for another viewer, as when a session has ended. It stays where it was scrolled to, since
 * it gets no shorter meanwhile than `minHeight`.
 */
export function useKeepScrollPosition() {
  const viewerId = useVorda().viewer?.id
  /** Where the part in sight ends. */
  const [foot] = useState(() => createStore(0))
  const [held, setHeld] = useState({ viewerId, minHeight: 0 })
  if (held.viewerId !== viewerId) setHeld({ viewerId, minHeight: foot.get() })
  useEffect(() => {
    if (held.minHeight === 0) return undefined
    const timer = setTimeout(() => setHeld(now => ({ ...now, minHeight: 0 })), LONGEST_MS)
    return () => clearTimeout(timer)
  }, [held])
  return {
    minHeight: held.minHeight,
    onScroll: ({ contentOffset, layoutMeasurement }: NativeScrollEvent) =>
      foot.set(contentOffset.y + layoutMeasurement.height),
  }
}

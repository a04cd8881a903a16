import { useEffect, useState } from 'react'
import type { NativeScrollEvent } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { createStore } from '@/rules/createStore'

/** Time after a change of viewer until the page may get shorter again. */
const LONGEST_MS = 5000

/**
 * Keeps a page's scroll position while its content loads again for another viewer, such as when the session
 * has ended. The returned `minHeight` prevents the page from getting shorter meanwhile.
 */
export function useKeepScrollPosition() {
  const viewerId = useVorda().viewer?.id
  /** Bottom edge of the visible part of the page. */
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

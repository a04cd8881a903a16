import { useEffect, useState } from 'react'
import type { NativeScrollEvent } from 'react-native'
import { useVorda } from '@/client/useVorda'
import { createStore } from '@/rules/createStore'

/** Time after a change of viewer until the page may get shorter again. */
const RESERVE_MS = 5000

/**
 * Keeps a page's scroll position while its content loads again for another viewer, such as when the session
 * has ended. The returned `minHeight` prevents the page from getting shorter meanwhile.
 */
export function useKeepScrollPosition() {
  const viewerId = useVorda().viewer?.id
  // Bottom edge of the visible part of the page.
  const [visibleBottom] = useState(() => createStore(0))
  const [reservedHeight, setReservedHeight] = useState({ viewerId, minHeight: 0 })
  // Set while rendering, because an effect would run only after the page has become shorter.
  if (reservedHeight.viewerId !== viewerId) setReservedHeight({ viewerId, minHeight: visibleBottom.get() })
  useEffect(() => {
    if (reservedHeight.minHeight === 0) return undefined
    const timer = setTimeout(() => setReservedHeight(previous => ({ ...previous, minHeight: 0 })), RESERVE_MS)
    return () => clearTimeout(timer)
  }, [reservedHeight])
  return {
    minHeight: reservedHeight.minHeight,
    onScroll: ({ contentOffset, layoutMeasurement }: NativeScrollEvent) =>
      visibleBottom.set(contentOffset.y + layoutMeasurement.height),
  }
}

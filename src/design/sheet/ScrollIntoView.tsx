import { createContext, use, useRef, type ReactNode } from 'react'
import { View, type HostInstance } from 'react-native'

/**
 * Scrolls the surrounding sheet or page until the given view is visible, and keeps it visible for a while, by
 * default for 15 seconds.
 */
export const ScrollIntoViewContext = createContext<
  ((view: HostInstance, keepVisibleMs?: number) => void) | null
>(null)

/** Scrolls its children into view when they appear, such as an error below the visible part. */
export function ScrollIntoView({ children }: { children: ReactNode }) {
  const reveal = use(ScrollIntoViewContext)
  const viewRef = useRef<View>(null)
  const hasScrolled = useRef(false)
  function scrollOnce() {
    if (hasScrolled.current || !viewRef.current) return
    hasScrolled.current = true
    reveal?.(viewRef.current)
  }
  return (
    <View ref={viewRef} onLayout={scrollOnce}>
      {children}
    </View>
  )
}

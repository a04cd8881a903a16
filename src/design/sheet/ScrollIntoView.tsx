import { createContext, use, useRef, type ReactNode } from 'react'
import { View, type HostInstance } from 'react-native'

/** Scrolls the surrounding sheet or page until the given view is visible. */
export const ScrollIntoViewContext = createContext<((view: HostInstance) => void) | null>(null)

/** Scrolls its children into view when they appear, such as an error below the visible part. */
export function ScrollIntoView({ children }: { children: ReactNode }) {
  const reveal = use(ScrollIntoViewContext)
  const news = useRef<View>(null)
  const seen = useRef(false)
  function show() {
    if (seen.current || !news.current) return
    seen.current = true
    reveal?.(news.current)
  }
  return (
    <View ref={news} onLayout={show}>
      {children}
    </View>
  )
}

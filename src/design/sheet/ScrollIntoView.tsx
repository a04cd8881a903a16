import { createContext, use, useRef, type ReactNode } from 'react'
import { View, type HostInstance } from 'react-native'

/** Scrolls the list of a sheet, or a page, until a view in it shows. */
export const ScrollIntoViewContext = createContext<((view: HostInstance) => void) | null>(null)

/** News that would appear below the edge of a sheet or a page, where nobody looks for it, scrolls into sight. */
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

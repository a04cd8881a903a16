import { createContext, use, useRef, type ReactNode } from 'react'
import { View, type HostInstance } from 'react-native'

/** Scrolls the list of a sheet until a view in it shows. */
export const SheetReveal = createContext<((view: HostInstance) => void) | null>(null)

/** News that would appear below the edge of a sheet, where nobody looks for it, scrolls into sight. */
export function InSight({ children }: { children: ReactNode }) {
  const reveal = use(SheetReveal)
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

import { use, useRef, type ReactNode } from 'react'
import { View } from 'react-native'
import { ZoomStageTop } from './ZoomStageTop'

/** Wraps the poster of a page. The card that opened the page flies to the poster's position. */
export function ZoomLanding({ children }: { children?: ReactNode }) {
  const stage = use(ZoomStageTop)
  const viewRef = useRef<View>(null)
  if (!stage) return children
  return (
    <View ref={viewRef} onLayout={() => viewRef.current && stage.posterView(viewRef.current)}>
      {children}
    </View>
  )
}

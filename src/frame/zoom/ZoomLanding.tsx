import { use, useRef, type ReactNode } from 'react'
import { View } from 'react-native'
import { ZoomStageTop } from './ZoomStageTop'

/**
 * Wraps the poster of a page and reports it to the stage, which lets the card that opened the page fly there.
 */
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

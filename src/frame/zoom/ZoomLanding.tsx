import { use, useRef, type ReactNode } from 'react'
import { View } from 'react-native'
import { ZoomStageTop } from './ZoomStageTop'

/** Marks the poster's place on a page, to which the card flies that opened the page. */
export function ZoomLanding({ children }: { children?: ReactNode }) {
  const stage = use(ZoomStageTop)
  const place = useRef<View>(null)
  if (!stage) return children
  return (
    <View ref={place} onLayout={() => place.current && stage.posterView(place.current)}>
      {children}
    </View>
  )
}

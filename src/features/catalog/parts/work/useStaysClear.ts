import { use, useEffect, useEffectEvent, useRef } from 'react'
import { useWindowDimensions, type View } from 'react-native'
import { useFootCover } from '@/design/screen/footCover'
import { theme } from '@/design/theme'
import { WorkScrollContext } from './workScroll'

/** When the mini player comes up over the view, its page moves on until the view is clear of it. */
export function useStaysClear() {
  const view = useRef<View>(null)
  const scroll = use(WorkScrollContext)
  const { height: window } = useWindowDimensions()
  const covered = useFootCover()
  const last = useRef(covered)
  const giveWay = useEffectEvent((foot: number) =>
    view.current?.measureInWindow((_x, top, _width, height) => {
      const under = top + height + theme.space[12] - (window - foot)
      if (scroll && height > 0 && top < window && under > 0) scroll.scrollTo(scroll.offset() + under)
    }),
  )
  useEffect(() => {
    if (covered > last.current) giveWay(covered)
    last.current = covered
  }, [covered])
  return view
}

import { use, useEffect, useEffectEvent, useRef, useState } from 'react'
import { useWindowDimensions, type View } from 'react-native'
import { theme } from '@/design/theme'
import { useReducedMotion } from '../useReducedMotion'
import { useTabsBottomInset } from './bottomInset'
import { PageScrollContext } from './pageScroll'

/**
 * Returns props for a view that must stay visible. When a floating element covers the view, the page scrolls.
 * When that element is gone, the page scrolls back, unless the viewer has scrolled since.
 */
export function useScrollClearOfOverlay() {
  const ref = useRef<View>(null)
  const scroll = use(PageScrollContext)
  const { height: window } = useWindowDimensions()
  const covered = useTabsBottomInset()
  const still = useReducedMotion()
  const [shown, setShown] = useState(false)
  const before = useRef(0)
  const moved = useRef<{ from: number; to: number } | null>(null)
  const isWhereMoved = () =>
    moved.current !== null && Math.abs((scroll?.offset() ?? 0) - moved.current.to) < 1

  const giveWay = useEffectEvent(() =>
    ref.current?.measureInWindow((_x, top, _width, height) => {
      const under = top + height - (window - covered)
      if (!scroll || height === 0 || top >= window || under <= 0) return
      const at = scroll.offset()
      const to = at + under + theme.space[12]
      moved.current = { from: (isWhereMoved() && moved.current?.from) || at, to }
      scroll.scrollTo(to, !still)
    }),
  )
  const comeBack = useEffectEvent(() => {
    if (moved.current && isWhereMoved()) scroll?.scrollTo(moved.current.from, !still)
    moved.current = null
  })
  useEffect(() => {
    if (!shown) return
    if (covered > before.current) giveWay()
    else if (covered < before.current) comeBack()
    before.current = covered
  }, [shown, covered])

  return { ref, onLayout: () => setShown(true) }
}

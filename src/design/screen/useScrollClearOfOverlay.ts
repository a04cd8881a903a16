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
  const { height: windowHeight } = useWindowDimensions()
  const coveredHeight = useTabsBottomInset()
  const reducedMotion = useReducedMotion()
  const [hasLayout, setHasLayout] = useState(false)
  const lastCoveredHeight = useRef(0)
  const lastScroll = useRef<{ from: number; to: number } | null>(null)
  const isAtLastScroll = () =>
    lastScroll.current !== null && Math.abs((scroll?.offset() ?? 0) - lastScroll.current.to) < 1

  const scrollClear = useEffectEvent(() =>
    ref.current?.measureInWindow((_x, top, _width, height) => {
      const overlap = top + height - (windowHeight - coveredHeight)
      if (!scroll || height === 0 || top >= windowHeight || overlap <= 0) return
      const at = scroll.offset()
      const to = at + overlap + theme.space[12]
      lastScroll.current = { from: (isAtLastScroll() && lastScroll.current?.from) || at, to }
      scroll.scrollTo(to, !reducedMotion)
    }),
  )
  const scrollBack = useEffectEvent(() => {
    if (lastScroll.current && isAtLastScroll()) scroll?.scrollTo(lastScroll.current.from, !reducedMotion)
    lastScroll.current = null
  })
  useEffect(() => {
    if (!hasLayout) return
    if (coveredHeight > lastCoveredHeight.current) scrollClear()
    else if (coveredHeight < lastCoveredHeight.current) scrollBack()
    lastCoveredHeight.current = coveredHeight
  }, [hasLayout, coveredHeight])

  return { ref, onLayout: () => setHasLayout(true) }
}

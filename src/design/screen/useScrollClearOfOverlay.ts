import { use, useEffect, useEffectEvent, useRef, useState } from 'react'
import { useWindowDimensions, type View } from 'react-native'
import { theme } from '@/design/theme'
import { useReducedMotion } from '../useReducedMotion'
import { useTabsBottomInset } from './bottomInset'
import { PageScrollContext } from './pageScroll'

/** An animated scroll has certainly ended after this time. */
const SCROLL_MS = 1000

/**
 * Returns props for a view that must stay visible. When a floating element, such as the mini player, covers
 * the view, the page scrolls. When that element is gone, the page scrolls back, unless the viewer has
 * scrolled since.
 */
export function useScrollClearOfOverlay() {
  const ref = useRef<View>(null)
  const scroll = use(PageScrollContext)
  const { height: windowHeight } = useWindowDimensions()
  const coveredHeight = useTabsBottomInset()
  const reducedMotion = useReducedMotion()
  const [hasLayout, setHasLayout] = useState(false)
  const lastCoveredHeight = useRef(0)
  // The last scroll of this hook, and `returnTo`, where the page was before the first one.
  const lastScroll = useRef<{ startedAt: number; end: number; returnTo: number } | null>(null)

  /** Returns `returnTo`, or null if the viewer has scrolled elsewhere since. */
  function offsetToReturnTo(): number | null {
    if (!lastScroll.current || !scroll) return null
    const { startedAt, end, returnTo } = lastScroll.current
    const isStillScrolling = Date.now() - startedAt < SCROLL_MS
    return isStillScrolling || Math.abs(scroll.offset() - end) < 1 ? returnTo : null
  }

  const scrollClear = useEffectEvent(() =>
    ref.current?.measureInWindow((_x, top, _width, height) => {
      const overlap = top + height - (windowHeight - coveredHeight)
      if (!scroll || height === 0 || top >= windowHeight || overlap <= 0) return
      const start = scroll.offset()
      const end = start + overlap + theme.space[12]
      // If another element already covered the view, the page returns to where it was before both.
      lastScroll.current = { startedAt: Date.now(), end, returnTo: offsetToReturnTo() ?? start }
      scroll.scrollTo(end, !reducedMotion)
    }),
  )
  const scrollBack = useEffectEvent(() =>
    ref.current?.measureInWindow((_x, top, _width, height) => {
      const returnTo = offsetToReturnTo()
      lastScroll.current = null
      if (!scroll || returnTo === null) return
      let end = returnTo
      if (coveredHeight > 0) {
        // Another element still floats, so the page returns only as far as the view stays clear of it.
        const start = scroll.offset()
        const overlap = top + height - (windowHeight - coveredHeight)
        end = Math.max(returnTo, start + overlap + theme.space[12])
        if (end > returnTo) lastScroll.current = { startedAt: Date.now(), end, returnTo }
      }
      scroll.scrollTo(end, !reducedMotion)
    }),
  )
  useEffect(() => {
    if (!hasLayout) return
    if (coveredHeight > lastCoveredHeight.current) scrollClear()
    else if (coveredHeight < lastCoveredHeight.current) scrollBack()
    lastCoveredHeight.current = coveredHeight
  }, [hasLayout, coveredHeight])

  return { ref, onLayout: () => setHasLayout(true) }
}

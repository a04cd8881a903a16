import { use, useEffect, useEffectEvent, useRef, useState } from 'react'
import { useWindowDimensions, type View } from 'react-native'
import { theme } from '@/design/theme'
import { useReducedMotion } from '../useReducedMotion'
import { useTabsBottomInset } from './bottomInset'
import { PageScrollContext } from './pageScroll'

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
  /** The scroll that this hook made last, until the page scrolls back. */
  const lastScroll = useRef<{ from: number; to: number } | null>(null)

  /** Returns where the page was before `lastScroll`, or null if the viewer has scrolled since. */
  function offsetToReturnTo(): number | null {
    if (!lastScroll.current || !scroll) return null
    const { from, to } = lastScroll.current
    return Math.abs(scroll.offset() - to) < 1 ? from : null
  }

  const scrollClear = useEffectEvent(() =>
    ref.current?.measureInWindow((_x, top, _width, height) => {
      const overlap = top + height - (windowHeight - coveredHeight)
      if (!scroll || height === 0 || top >= windowHeight || overlap <= 0) return
      const offset = scroll.offset()
      const to = offset + overlap + theme.space[12]
      /** If another element already covered the view, the page returns to where it was before both. */
      lastScroll.current = { from: offsetToReturnTo() ?? offset, to }
      scroll.scrollTo(to, !reducedMotion)
    }),
  )
  const scrollBack = useEffectEvent(() =>
    ref.current?.measureInWindow((_x, top, _width, height) => {
      const from = offsetToReturnTo()
      lastScroll.current = null
      if (!scroll || from === null) return
      let to = from
      if (coveredHeight > 0) {
        /** Another element still floats, so the page returns only as far as the view stays clear of it. */
        const overlap = top + height - (windowHeight - coveredHeight)
        to = Math.max(from, scroll.offset() + overlap + theme.space[12])
        if (to > from) lastScroll.current = { from, to }
      }
      scroll.scrollTo(to, !reducedMotion)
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

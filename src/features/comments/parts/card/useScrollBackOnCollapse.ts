import { use, useEffect, useEffectEvent, useRef, type RefObject } from 'react'
import type { View } from 'react-native'
import { ScrollIntoViewContext } from '@/design/sheet/ScrollIntoView'

/**
 * How long the card is kept in view. This is short, so that the list can scroll to its top when the viewer then
 * posts a comment.
 */
const KEEP_VISIBLE_MS = 1000

/**
 * Scrolls a comment, or only the part in `viewRef`, back into view when the comment gets shorter, because its
 * edit form has closed or its long text was collapsed.
 */
export function useScrollBackOnCollapse(viewRef: RefObject<View | null>, expanded: boolean) {
  const scrollIntoView = use(ScrollIntoViewContext)
  const scrollBack = useEffectEvent(() => {
    if (viewRef.current) scrollIntoView?.(viewRef.current, KEEP_VISIBLE_MS)
  })
  const wasExpanded = useRef(expanded)
  useEffect(() => {
    if (wasExpanded.current && !expanded) scrollBack()
    wasExpanded.current = expanded
  }, [expanded])
}

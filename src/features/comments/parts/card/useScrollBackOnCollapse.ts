import { use, useEffect, useEffectEvent, useRef, type RefObject } from 'react'
import type { View } from 'react-native'
import { ScrollIntoViewContext } from '@/design/sheet/ScrollIntoView'

/**
 * Scrolls the card of a comment back into view when it gets shorter, because its edit form has closed or its
 * long text was collapsed.
 */
export function useScrollBackOnCollapse(cardRef: RefObject<View | null>, expanded: boolean) {
  const scrollIntoView = use(ScrollIntoViewContext)
  const scrollBack = useEffectEvent(() => {
    if (cardRef.current) scrollIntoView?.(cardRef.current)
  })
  const wasExpanded = useRef(expanded)
  useEffect(() => {
    if (wasExpanded.current && !expanded) scrollBack()
    wasExpanded.current = expanded
  }, [expanded])
}

import { use, useEffect, useEffectEvent, useRef } from 'react'
import type { View } from 'react-native'
import { ScrollIntoViewContext } from '@/design/sheet/ScrollIntoView'

/** Returns a ref for the card of a comment, which scrolls back into view when its edit form closes. */
export function useScrollBackAfterEdit(editing: boolean) {
  const card = useRef<View>(null)
  const reveal = use(ScrollIntoViewContext)
  const comeBack = useEffectEvent(() => {
    if (card.current) reveal?.(card.current)
  })
  const wasEditing = useRef(editing)
  useEffect(() => {
    if (wasEditing.current && !editing) comeBack()
    wasEditing.current = editing
  }, [editing])
  return card
}

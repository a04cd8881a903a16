import { use, useEffect, useEffectEvent, useRef } from 'react'
import type { View } from 'react-native'
import { ScrollIntoViewContext } from '@/design/sheet/ScrollIntoView'

/** Returns a ref for the card of a comment, which scrolls back into view when its edit form closes. */
export function useScrollBackAfterEdit(editing: boolean) {
  const cardRef = useRef<View>(null)
  const scrollIntoView = use(ScrollIntoViewContext)
  const scrollBack = useEffectEvent(() => {
    if (cardRef.current) scrollIntoView?.(cardRef.current)
  })
  const wasEditing = useRef(editing)
  useEffect(() => {
    if (wasEditing.current && !editing) scrollBack()
    wasEditing.current = editing
  }, [editing])
  return cardRef
}

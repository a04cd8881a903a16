import { use, useEffect, useEffectEvent, useRef } from 'react'
import type { View } from 'react-native'
import { ScrollIntoViewContext } from '@/design/sheet/ScrollIntoView'

/** For a comment whose form had scrolled it out of sight: it shows again once the form has gone. */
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

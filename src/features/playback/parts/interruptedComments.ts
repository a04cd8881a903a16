import { useNavigation, useRoute } from 'expo-router'
import { useEffect, useEffectEvent, useSyncExternalStore } from 'react'
import { commentThreadPath, type CommentThreadRef } from '@/rules/comments/commentThreadPath'
import { createStore } from '@/rules/createStore'

/**
 * Identifies the page and thread whose comments were open when the player unmounted. The comments reopen when
 * the player of that page mounts again.
 */
const interrupted = createStore<string | null>(null)

export const forgetInterruptedComments = () => interrupted.set(null)

/**
 * Returns true when the comments have to reopen, because the player of this page unmounted while they were
 * open. `isOpen`: whether the comments are open now.
 */
export function useShouldReopenComments(thread: CommentThreadRef, isOpen: boolean) {
  const page = useNavigation()
  const place = `${useRoute().key} ${commentThreadPath(thread)}`
  const leave = useEffectEvent((left: string) => {
    if (page.isFocused() && isOpen) interrupted.set(left)
  })
  useEffect(() => {
    if (interrupted.get() !== place) forgetInterruptedComments()
    return () => leave(place)
  }, [place])
  return useSyncExternalStore(interrupted.subscribe, () => interrupted.get() === place)
}

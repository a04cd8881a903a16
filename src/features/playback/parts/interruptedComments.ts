import { useNavigation, useRoute } from 'expo-router'
import { useEffect, useEffectEvent, useSyncExternalStore } from 'react'
import { commentThreadPath, type CommentThreadRef } from '@/rules/comments/commentThreadPath'
import { createStore } from '@/rules/createStore'

/**
 * The page and thread whose comments were open when the player unmounted. The comments reopen when a player
 * mounts there again.
 */
const interrupted = createStore<string | null>(null)

export const forgetInterruptedComments = () => interrupted.set(null)

/**
 * Returns true when the thread's comments were open on this page when the player unmounted. `isOpen` is true
 * while they are open now.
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

import { useNavigation, useRoute } from 'expo-router'
import { useEffect, useEffectEvent, useSyncExternalStore } from 'react'
import { commentThreadPath, type CommentThreadRef } from '@/rules/comments/commentThreadPath'
import { createStore } from '@/rules/createStore'

/**
 * The thread that went from in front of somebody who was reading it, and its page. A player goes with its viewer, or
 * because it may not play any more, and takes its comments along.
 */
const interrupted = createStore<string | null>(null)

export const forgetInterruption = () => interrupted.set(null)

/** Whether that was this thread, on this page. `isOpen` tells whether somebody reads it now. */
export function useInterrupted(thread: CommentThreadRef, isOpen: boolean) {
  const page = useNavigation()
  const place = `${useRoute().key} ${commentThreadPath(thread)}`
  const leave = useEffectEvent((left: string) => {
    if (page.isFocused() && isOpen) interrupted.set(left)
  })
  useEffect(() => {
    if (interrupted.get() !== place) forgetInterruption()
    return () => leave(place)
  }, [place])
  return useSyncExternalStore(interrupted.subscribe, () => interrupted.get() === place)
}

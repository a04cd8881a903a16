import { useNavigation, useRoute } from 'expo-router'
import { useEffect, useEffectEvent, useSyncExternalStore } from 'react'
import { commentThreadPath, type CommentThreadRef } from '@/rules/comments/commentThreadPath'
import { createStore } from '@/rules/createStore'

/**
 * Identifies the page and thread whose comments were open when the player unmounted. The comments reopen when
 * the player of that page mounts again.
 */
const interruptedKey = createStore<string | null>(null)

export const forgetInterruptedComments = () => interruptedKey.set(null)

/**
 * Returns true when the comments have to reopen, because the player of this page unmounted while they were
 * open. `isOpen`: whether the comments are open now.
 */
export function useShouldReopenComments(thread: CommentThreadRef, isOpen: boolean) {
  const navigation = useNavigation()
  const pageKey = `${useRoute().key} ${commentThreadPath(thread)}`
  const storeInterruption = useEffectEvent((leftPageKey: string) => {
    const isReading = isOpen && navigation.isFocused()
    if (isReading) interruptedKey.set(leftPageKey)
  })
  useEffect(() => {
    // Comments of another page or video don't reopen once this player has mounted.
    if (interruptedKey.get() !== pageKey) forgetInterruptedComments()
    return () => storeInterruption(pageKey)
  }, [pageKey])
  return useSyncExternalStore(interruptedKey.subscribe, () => interruptedKey.get() === pageKey)
}

import { useNavigation } from 'expo-router'
import { useEffect, useEffectEvent, useSyncExternalStore } from 'react'
import { requestScope } from '@/client/api'
import {
  commentThreadPath,
  type CommentThreadPath,
  type CommentThreadRef,
} from '@/rules/comments/commentThreadPath'
import { createStore } from '@/rules/createStore'

/** The thread that was in front of somebody as their session ended. A player goes with its viewer, and its comments too. */
const interrupted = createStore<CommentThreadPath | null>(null)

export const wasInterrupted = (thread: CommentThreadRef) => interrupted.get() === commentThreadPath(thread)
export const forgetInterruption = () => interrupted.set(null)

export const useInterrupted = (thread: CommentThreadRef) =>
  useSyncExternalStore(interrupted.subscribe, () => wasInterrupted(thread))

/** For whatever stands in a thread only while its viewer is signed in. */
export function useInterruption(thread: CommentThreadRef) {
  const page = useNavigation()
  const end = useEffectEvent((session: number) => {
    if (!requestScope.accepts(session) && page.isFocused()) interrupted.set(commentThreadPath(thread))
  })
  useEffect(() => {
    forgetInterruption()
    const session = requestScope.capture()
    return () => end(session)
  }, [])
}

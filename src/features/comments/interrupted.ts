import { useNavigation } from 'expo-router'
import { useEffect, useEffectEvent, useSyncExternalStore } from 'react'
import { requestScope } from '@/client/api'
import { commentThreadPath, type CommentThreadRef } from '@/rules/comments/commentThreadPath'
import { createStore } from '@/rules/createStore'

/**
 * The thread that went from in front of somebody who was reading it, and in whose session. A player goes with its
 * viewer, or because it may not play any more, and takes its comments along.
 */
const interrupted = createStore<{ path: string; session: number } | null>(null)

const wasInterrupted = (thread: CommentThreadRef) => interrupted.get()?.path === commentThreadPath(thread)

export const useInterrupted = (thread: CommentThreadRef) =>
  useSyncExternalStore(interrupted.subscribe, () => wasInterrupted(thread))

export const forgetInterruption = () => interrupted.set(null)

/** Whether that was in a session that has ended since. */
export const useSessionEnded = (thread: CommentThreadRef) =>
  useSyncExternalStore(interrupted.subscribe, () => {
    const session = interrupted.get()?.session
    return session !== undefined && wasInterrupted(thread) && !requestScope.accepts(session)
  })

/** For whatever may be interrupted: `isOne` is asked as it goes, and told whether its session has ended. */
export function useInterruption(thread: CommentThreadRef, isOne: (sessionEnded: boolean) => boolean) {
  const page = useNavigation()
  const path = commentThreadPath(thread)
  const end = useEffectEvent((left: { path: string; session: number }) => {
    if (page.isFocused() && isOne(!requestScope.accepts(left.session))) interrupted.set(left)
  })
  useEffect(() => {
    if (interrupted.get()?.path !== path) forgetInterruption()
    const session = requestScope.capture()
    return () => end({ path, session })
  }, [path])
}

import { useNavigation } from 'expo-router'
import { useEffect, useEffectEvent, useSyncExternalStore } from 'react'
import { requestScope } from '@/client/api'
import { useVorda } from '@/client/useVorda'
import { commentThreadPath, type CommentThreadRef } from '@/rules/comments/commentThreadPath'
import { createStore } from '@/rules/createStore'

interface Interruption {
  path: string
  session: number
  /** Null for a guest. */
  viewerId: string | null
}

/**
 * The thread that went from in front of somebody who was reading it, and in whose session. A player goes with its
 * viewer, or because it may not play any more, and takes its comments along.
 */
const interrupted = createStore<Interruption | null>(null)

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

/** Whether it went from somebody whose sign-in has given way to this viewer's. */
export function wasTakenOver(thread: CommentThreadRef, viewerId: string): boolean {
  const before = wasInterrupted(thread) ? interrupted.get()?.viewerId : null
  return Boolean(before) && before !== viewerId
}

/** For whatever may be interrupted: `isOne` is asked as it goes, and told whether its session has ended. */
export function useInterruption(thread: CommentThreadRef, isOne: (sessionEnded: boolean) => boolean) {
  const page = useNavigation()
  const path = commentThreadPath(thread)
  const viewerId = useVorda().viewer?.id ?? null
  const begin = useEffectEvent(() => ({ path, session: requestScope.capture(), viewerId }))
  const end = useEffectEvent((left: Interruption) => {
    if (page.isFocused() && isOne(!requestScope.accepts(left.session))) interrupted.set(left)
  })
  useEffect(() => {
    if (interrupted.get()?.path !== path) forgetInterruption()
    const reading = begin()
    return () => end(reading)
  }, [path])
}

import { useNavigation, useRoute } from 'expo-router'
import { useEffect, useEffectEvent, useSyncExternalStore } from 'react'
import { requestScope } from '@/client/api'
import { useVorda } from '@/client/useVorda'
import { commentThreadPath, type CommentThreadRef } from '@/rules/comments/commentThreadPath'
import { createStore } from '@/rules/createStore'

interface Interruption {
  place: string
  session: number
  /** Null for a guest. */
  viewerId: string | null
}

/**
 * The thread that went from in front of somebody who was reading it, and in whose session. A player goes with its
 * viewer, or because it may not play any more, and takes its comments along.
 */
const interrupted = createStore<Interruption | null>(null)

/** Tells a thread from others, and from itself on a page that is opened later. */
const usePlace = (thread: CommentThreadRef) => `${useRoute().key} ${commentThreadPath(thread)}`

const interruptionOf = (place: string) => {
  const last = interrupted.get()
  return last?.place === place ? last : null
}

export function useInterrupted(thread: CommentThreadRef) {
  const place = usePlace(thread)
  return useSyncExternalStore(interrupted.subscribe, () => interruptionOf(place) !== null)
}

export const forgetInterruption = () => interrupted.set(null)

/** Whether that was in a session that has ended since. */
export function useSessionEnded(thread: CommentThreadRef) {
  const place = usePlace(thread)
  return useSyncExternalStore(interrupted.subscribe, () => {
    const last = interruptionOf(place)
    return last !== null && !requestScope.accepts(last.session)
  })
}

/** For whatever may be interrupted: `isOne` is asked as it goes, and told whether its session has ended. */
export function useInterruption(thread: CommentThreadRef, isOne: (sessionEnded: boolean) => boolean) {
  const page = useNavigation()
  const place = usePlace(thread)
  const viewerId = useVorda().viewer?.id ?? null
  const begin = useEffectEvent(() => ({ place, session: requestScope.capture(), viewerId }))
  const end = useEffectEvent((left: Interruption) => {
    if (page.isFocused() && isOne(!requestScope.accepts(left.session))) interrupted.set(left)
  })
  useEffect(() => {
    if (!interruptionOf(place)) forgetInterruption()
    const reading = begin()
    return () => end(reading)
  }, [place])

  return {
    /** Whether it went from somebody whose sign-in has given way to this viewer's. */
    isTakenOver() {
      const before = interruptionOf(place)?.viewerId
      return Boolean(before) && before !== viewerId
    },
  }
}

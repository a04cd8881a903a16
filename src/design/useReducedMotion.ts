import { useSyncExternalStore } from 'react'
import { AccessibilityInfo } from 'react-native'
import { useReducedMotion as useAnswerAtStart } from 'react-native-reanimated'
import { createStore } from '@/rules/createStore'

/** The system's setting if it has changed since the app started, otherwise null. */
const latest = createStore<boolean | null>(null)
let isHeard = false

/**
 * Adds a single listener to the system and never removes it. In browsers, removing a listener could also
 * remove those of other components.
 */
function subscribe(tell: () => void) {
  if (!isHeard) AccessibilityInfo.addEventListener('reduceMotionChanged', latest.set)
  isHeard = true
  return latest.subscribe(tell)
}

export function useReducedMotion(): boolean {
  const atStart = useAnswerAtStart()
  return useSyncExternalStore(subscribe, latest.get, latest.get) ?? atStart
}

import { useSyncExternalStore } from 'react'
import { AccessibilityInfo } from 'react-native'
import { useReducedMotion as useAnswerAtStart } from 'react-native-reanimated'
import { createStore } from '@/rules/createStore'

/** The system's setting after its last change since the app started, or null. */
const latest = createStore<boolean | null>(null)
let isHeard = false

/** One system listener that is never removed, because in browsers removing one could remove another. */
function subscribe(tell: () => void) {
  if (!isHeard) AccessibilityInfo.addEventListener('reduceMotionChanged', latest.set)
  isHeard = true
  return latest.subscribe(tell)
}

/** Returns whether the system is set to reduce motion, and updates when that changes. */
export function useReducedMotion(): boolean {
  const atStart = useAnswerAtStart()
  return useSyncExternalStore(subscribe, latest.get, latest.get) ?? atStart
}

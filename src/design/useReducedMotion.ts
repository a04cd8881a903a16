import { useSyncExternalStore } from 'react'
import { AccessibilityInfo } from 'react-native'
import { useReducedMotion as useAnswerAtStart } from 'react-native-reanimated'
import { createStore } from '@/rules/createStore'

/** What the system has said since the app's start. */
const latest = createStore<boolean | null>(null)
let isHeard = false

/** One listener for all: in browsers the system cannot tell them apart when one of them goes. */
function subscribe(tell: () => void) {
  if (!isHeard) AccessibilityInfo.addEventListener('reduceMotionChanged', latest.set)
  isHeard = true
  return latest.subscribe(tell)
}

/** Whether the system is asked for less motion. It follows the setting. */
export function useReducedMotion(): boolean {
  const atStart = useAnswerAtStart()
  return useSyncExternalStore(subscribe, latest.get, latest.get) ?? atStart
}

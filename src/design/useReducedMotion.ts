import { useSyncExternalStore } from 'react'
import { AccessibilityInfo } from 'react-native'
import { useReducedMotion as useInitialSetting } from 'react-native-reanimated'
import { createStore } from '@/rules/createStore'

/** The system's setting if it has changed since the app started, otherwise null. */
const changedSetting = createStore<boolean | null>(null)
let isListening = false

/**
 * Adds a single listener to the system and never removes it. In browsers, removing a listener could also
 * remove those of other components.
 */
function subscribe(tell: () => void) {
  if (!isListening) AccessibilityInfo.addEventListener('reduceMotionChanged', changedSetting.set)
  isListening = true
  return changedSetting.subscribe(tell)
}

export function useReducedMotion(): boolean {
  const initialSetting = useInitialSetting()
  return useSyncExternalStore(subscribe, changedSetting.get, changedSetting.get) ?? initialSetting
}

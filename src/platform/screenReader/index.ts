import { AccessibilityInfo } from 'react-native'
import type { ScreenReader, UseScreenReader } from './types'
import { useReader } from './useReader'

export type { ScreenReader } from './types'

export const screenReader: ScreenReader = {
  isOn: () => AccessibilityInfo.isScreenReaderEnabled().catch(() => false),
  onChange(listener) {
    const subscription = AccessibilityInfo.addEventListener('screenReaderChanged', listener)
    return () => subscription.remove()
  },
  focus(view) {
    if (view) AccessibilityInfo.sendAccessibilityEvent(view, 'focus')
  },
  say: text => AccessibilityInfo.announceForAccessibility(text),
  /** The role only names them, to whoever comes past. */
  readsAlerts: false,
}

export const useScreenReader: UseScreenReader = () => useReader(screenReader)

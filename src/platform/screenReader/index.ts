import { AccessibilityInfo } from 'react-native'
import type { ScreenReader } from './types'

export type { ScreenReader } from './types'

export const screenReader: ScreenReader = {
  isOn: () => AccessibilityInfo.isScreenReaderEnabled().catch(() => false),
  onChange(listener) {
    const subscription = AccessibilityInfo.addEventListener('screenReaderChanged', listener)
    return () => subscription.remove()
  },
}

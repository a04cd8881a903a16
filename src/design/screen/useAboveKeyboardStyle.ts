import { useAnimatedStyle } from 'react-native-reanimated'
import { keyboardHeight } from '@/platform/keyboard'

/** Returns a style that keeps the bottom of a view above the keyboard, also while the keyboard moves. */
export const useAboveKeyboardStyle = (active: boolean) =>
  useAnimatedStyle(() => ({ marginBottom: active ? keyboardHeight.get() : 0 }))

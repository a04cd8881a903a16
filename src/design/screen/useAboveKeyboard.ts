import { useAnimatedStyle } from 'react-native-reanimated'
import { keyboardHeight } from '@/platform/keyboard'

/** Ends a view where the keyboard begins, frame by frame. `below` is how far it ends above the window's foot anyway. */
export const useAboveKeyboard = (active: boolean, below = 0) =>
  useAnimatedStyle(() => ({ marginBottom: active ? Math.max(0, keyboardHeight.get() - below) : 0 }))

import { useAnimatedStyle } from 'react-native-reanimated'
import { keyboardHeight } from '@/platform/keyboard'

/** Ends a view where the keyboard begins, frame by frame. */
export const useAboveKeyboard = (active: boolean) =>
  useAnimatedStyle(() => ({ marginBottom: active ? keyboardHeight.get() : 0 }))

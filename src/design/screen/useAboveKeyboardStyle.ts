import { useAnimatedStyle } from 'react-native-reanimated'
import { keyboardHeight } from '@/platform/keyboard'

/**
 * Returns a style that keeps the bottom of a view above the keyboard, also while the keyboard moves.
 * `emptyHeight` is the space that the view leaves empty at its bottom, which the keyboard may cover.
 */
export const useAboveKeyboardStyle = (active: boolean, emptyHeight = 0) =>
  useAnimatedStyle(() => ({ marginBottom: active ? Math.max(0, keyboardHeight.get() - emptyHeight) : 0 }))

import { useAnimatedReaction, useSharedValue } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { keyboard, keyboardState } from '@/platform/keyboard'

/** Blurs the focused field when the viewer hides the keyboard, because Android keeps it focused. */
export function useBlurOnKeyboardHide(isWriting: boolean) {
  // True when the keyboard has been open since the viewer began to write. Only then its closing counts.
  const wasOpen = useSharedValue(false)
  useAnimatedReaction(
    () => keyboardState.get(),
    state => {
      if (!isWriting) return wasOpen.set(false)
      if (state === 'open') wasOpen.set(true)
      else if (state === 'closed' && wasOpen.get()) {
        wasOpen.set(false)
        scheduleOnRN(keyboard.dismiss)
      }
    },
    [isWriting],
  )
}

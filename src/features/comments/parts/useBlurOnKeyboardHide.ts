import { useAnimatedReaction, useSharedValue } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { keyboard, keyboardState } from '@/platform/keyboard'

/** Blurs the focused field when the viewer hides the keyboard, because Android keeps it focused. */
export function useBlurOnKeyboardHide(isWriting: boolean) {
  const wasOpen = useSharedValue(false)
  useAnimatedReaction(
    () => keyboardState.get(),
    (state, previousState) => {
      if (!isWriting) return wasOpen.set(false)
      if (state === 'open') wasOpen.set(true)
      else if (state === 'closed' && previousState !== null && previousState !== 'closed' && wasOpen.get()) {
        wasOpen.set(false)
        scheduleOnRN(keyboard.dismiss)
      }
    },
    [isWriting],
  )
}

import { useAnimatedReaction, useSharedValue } from 'react-native-reanimated'
import { scheduleOnRN } from 'react-native-worklets'
import { keyboard, keyboardState } from '@/platform/keyboard'

/** Blurs the focused field when the viewer hides the keyboard, because Android keeps it focused. */
export function useBlurOnKeyboardHide(writing: boolean) {
  const raised = useSharedValue(false)
  useAnimatedReaction(
    () => keyboardState.get(),
    (now, before) => {
      if (!writing) return raised.set(false)
      if (now === 'open') raised.set(true)
      else if (now === 'closed' && before !== null && before !== 'closed' && raised.get()) {
        raised.set(false)
        scheduleOnRN(keyboard.dismiss)
      }
    },
    [writing],
  )
}

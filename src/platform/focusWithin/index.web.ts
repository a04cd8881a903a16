import { useRef, useState } from 'react'
import type { UseFocusWithin } from './types'

/**
 * Clicks and taps focus elements too, so this checks that the browser shows the focus, as it does for
 * keyboards.
 */
const isFocusVisible = (target: unknown) => target instanceof Element && target.matches(':focus-visible')

export const useFocusWithin: UseFocusWithin = () => {
  const [inside, setInside] = useState(false)
  // `onBlur` also fires when the focus moves to another element inside the view. `onFocus` then cancels this
  // timer.
  const blurTimer = useRef<ReturnType<typeof setTimeout>>(undefined)
  return {
    inside,
    focusProps: {
      onFocus({ target }) {
        clearTimeout(blurTimer.current)
        setInside(isFocusVisible(target))
      },
      onBlur: () => void (blurTimer.current = setTimeout(() => setInside(false))),
    },
  }
}

import { useState } from 'react'
import type { UseKeyFocus } from './types'

/** A finger or a mouse gives the focus to what it presses, too, and it stays there long after. */
const isShown = (target: unknown) => target instanceof Element && target.matches(':focus-visible')

export const useKeyFocus: UseKeyFocus = () => {
  const [inside, setInside] = useState(false)
  return {
    inside,
    focusProps: { onFocus: ({ target }) => setInside(isShown(target)), onBlur: () => setInside(false) },
  }
}

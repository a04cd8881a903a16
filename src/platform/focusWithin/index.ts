import { useState } from 'react'
import type { UseFocusWithin } from './types'

/** On a phone, touching a view doesn't focus it, so every focus comes from a keyboard. */
export const useFocusWithin: UseFocusWithin = () => {
  const [inside, setInside] = useState(false)
  return { inside, focusProps: { onFocus: () => setInside(true), onBlur: () => setInside(false) } }
}

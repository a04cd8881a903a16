import { useState } from 'react'
import type { UseFocusWithin } from './types'

/** A finger leaves the focus where it is. */
export const useFocusWithin: UseFocusWithin = () => {
  const [inside, setInside] = useState(false)
  return { inside, focusProps: { onFocus: () => setInside(true), onBlur: () => setInside(false) } }
}

import { useState } from 'react'
import type { UseKeyFocus } from './types'

/** A finger leaves the focus where it is. */
export const useKeyFocus: UseKeyFocus = () => {
  const [inside, setInside] = useState(false)
  return { inside, focusProps: { onFocus: () => setInside(true), onBlur: () => setInside(false) } }
}

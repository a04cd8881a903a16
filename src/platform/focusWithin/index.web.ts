import { useRef, useState } from 'react'
import type { UseFocusWithin } from './types'

/** A finger or a mouse gives the focus to what it presses, too, and it stays there long after. */
const isShown = (target: unknown) => target instanceof Element && target.matches(':focus-visible')

export const useFocusWithin: UseFocusWithin = () => {
  const [inside, setInside] = useState(false)
  /** Whoever goes on to what stands beside it inside has not left. */
  const leaving = useRef<ReturnType<typeof setTimeout>>(undefined)
  return {
    inside,
    focusProps: {
      onFocus({ target }) {
        clearTimeout(leaving.current)
        setInside(isShown(target))
      },
      onBlur: () => void (leaving.current = setTimeout(() => setInside(false))),
    },
  }
}

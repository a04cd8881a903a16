import { useState } from 'react'
import type { TextInputProps } from 'react-native'

/** Whether a field is in use, and the handlers that learn of it and pass it on. */
export function useFocusLook({ onFocus, onBlur }: Pick<TextInputProps, 'onFocus' | 'onBlur'>) {
  const [focused, setFocused] = useState(false)
  const handlers: Pick<TextInputProps, 'onFocus' | 'onBlur'> = {
    onFocus: event => {
      setFocused(true)
      onFocus?.(event)
    },
    onBlur: event => {
      setFocused(false)
      onBlur?.(event)
    },
  }
  return { focused, handlers }
}

import { useState } from 'react'
import type { TextInputProps } from 'react-native'

/**
 * Returns whether a text field has the focus, and the handlers to pass to that field. These handlers also
 * call the given `onFocus` and `onBlur`.
 */
export function useFocusState({ onFocus, onBlur }: Pick<TextInputProps, 'onFocus' | 'onBlur'>) {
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

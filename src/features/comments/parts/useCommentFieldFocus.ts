import { useRef, type RefObject } from 'react'
import type { TextInput } from 'react-native'
import { screenReader } from '@/platform/screenReader'

export function useCommentFieldFocus(inputRef: RefObject<TextInput | null>) {
  const isFocusingRef = useRef(false)
  /**
   * Moves the screen reader to the field. In browsers, this can focus the field, which calls its `onFocus` at
   * once. Meanwhile `isFocusing` returns true, so that `SignedInCommentComposer` doesn't treat the focus as
   * the start of writing.
   */
  function focus() {
    isFocusingRef.current = true
    screenReader.focus(inputRef.current)
    isFocusingRef.current = false
  }
  return {
    focus,
    isFocusing: () => isFocusingRef.current,
    focusAndAnnounce(announcement: string) {
      focus()
      screenReader.announce(announcement)
    },
  }
}

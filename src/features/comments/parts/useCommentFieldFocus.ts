import { useRef, type RefObject } from 'react'
import type { TextInput } from 'react-native'
import { screenReader } from '@/platform/screenReader'

export function useCommentFieldFocus(input: RefObject<TextInput | null>) {
  const comes = useRef(false)
  /**
   * Moves the screen reader to the field. Meanwhile `isFocusing` returns true, so that
   * `SignedInCommentComposer` doesn't treat the focus as the start of writing.
   */
  function focus() {
    comes.current = true
    screenReader.focus(input.current)
    comes.current = false
  }
  return {
    focus,
    isFocusing: () => comes.current,
    returnFocus(done: string) {
      focus()
      screenReader.announce(done)
    },
  }
}

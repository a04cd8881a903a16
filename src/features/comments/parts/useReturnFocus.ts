import { useRef, type RefObject } from 'react'
import type { TextInput } from 'react-native'
import { screenReader } from '@/platform/screenReader'

export function useReturnFocus(input: RefObject<TextInput | null>) {
  const comes = useRef(false)
  /** Nobody writes there yet: the field stays where it is, and no keyboard comes up. */
  function comeBack() {
    comes.current = true
    screenReader.focus(input.current)
    comes.current = false
  }
  return {
    comeBack,
    isComingBack: () => comes.current,
    returnFocus(done: string) {
      comeBack()
      screenReader.announce(done)
    },
  }
}

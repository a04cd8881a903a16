import { useRef, type RefObject } from 'react'
import type { TextInput } from 'react-native'
import { screenReader } from '@/platform/screenReader'

export function useReturnFocus(input: RefObject<TextInput | null>) {
  const comes = useRef(false)
  /**
   * Moves the screen reader to the field. `isComingBack` is true meanwhile, so that `Composer` doesn't take
   * this for writing.
   */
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

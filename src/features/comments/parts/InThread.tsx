import { createContext, useRef, type ReactNode, type RefObject } from 'react'
import type { TextInput } from 'react-native'
import { screenReader } from '@/platform/screenReader'
import { CommentTranslationProvider } from './translation/CommentTranslationProvider'
import type { Thread } from './useThread'

/** Leads back to the field of the thread around, for whoever pressed something that goes. */
export const WayToField = createContext({
  /** Nobody writes there yet: the field stays where it is, and no keyboard comes up. */
  comeBack() {},
  isComingBack: (): boolean => false,
  /** Says what the press has brought, too. */
  leadBack: (done: string): void => screenReader.say(done),
})

export function useWayToField(input: RefObject<TextInput | null>) {
  const comes = useRef(false)
  function comeBack() {
    comes.current = true
    screenReader.focus(input.current)
    comes.current = false
  }
  return {
    comeBack,
    isComingBack: () => comes.current,
    leadBack(done: string) {
      comeBack()
      screenReader.say(done)
    },
  }
}

interface InThreadProps {
  read: Thread
  children: ReactNode
}

/** Hands the comments and settings within what they share of their thread. */
export const InThread = ({ read, children }: InThreadProps) => (
  <CommentTranslationProvider value={read.translation}>
    <WayToField value={read.wayToField}>{children}</WayToField>
  </CommentTranslationProvider>
)

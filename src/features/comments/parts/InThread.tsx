import { createContext, useRef, type ReactNode, type RefObject } from 'react'
import type { TextInput } from 'react-native'
import { screenReader } from '@/platform/screenReader'
import { CommentTranslationProvider } from './translation/CommentTranslationProvider'
import type { Thread } from './useThread'

/** Says what a press has brought, and leads to the field of the thread around: what was pressed goes. */
export const LeadBack = createContext((done: string): void => screenReader.say(done))

export function useWayToField(input: RefObject<TextInput | null>) {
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
    <LeadBack value={read.wayToField.leadBack}>{children}</LeadBack>
  </CommentTranslationProvider>
)

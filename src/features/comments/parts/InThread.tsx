import { createContext, type ReactNode } from 'react'
import { screenReader } from '@/platform/screenReader'
import { CommentTranslationProvider } from './translation/CommentTranslationProvider'
import type { Thread } from './useThread'

/** Says what a press has brought, and leads to the field of the thread around: what was pressed goes. */
export const ReturnFocusContext = createContext((done: string): void => screenReader.announce(done))

interface InThreadProps {
  read: Thread
  children: ReactNode
}

/** Hands the comments and settings within what they share of their thread. */
export const InThread = ({ read, children }: InThreadProps) => (
  <CommentTranslationProvider value={read.translation}>
    <ReturnFocusContext value={read.wayToField.returnFocus}>{children}</ReturnFocusContext>
  </CommentTranslationProvider>
)

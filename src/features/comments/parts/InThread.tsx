import { createContext, type ReactNode } from 'react'
import { screenReader } from '@/platform/screenReader'
import { CommentTranslationProvider } from './translation/CommentTranslationProvider'
import type { Thread } from './useThread'

/**
 * Announces the result of an action and moves the screen reader to the comment field, as the pressed control
 * disappears.
 */
export const ReturnFocusContext = createContext((done: string): void => screenReader.announce(done))

interface InThreadProps {
  read: Thread
  children: ReactNode
}

/** Provides a thread's translations and `ReturnFocusContext` to the comments inside. */
export const InThread = ({ read, children }: InThreadProps) => (
  <CommentTranslationProvider value={read.translation}>
    <ReturnFocusContext value={read.wayToField.returnFocus}>{children}</ReturnFocusContext>
  </CommentTranslationProvider>
)

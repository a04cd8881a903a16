import { createContext, type ReactNode } from 'react'
import { screenReader } from '@/platform/screenReader'
import { CommentTranslationProvider } from './translation/CommentTranslationProvider'
import type { ThreadState } from './useCommentThread'

/**
 * Announces the result of an action and moves the screen reader to the comment field, as the pressed control
 * disappears.
 */
export const ReturnFocusContext = createContext((done: string): void => screenReader.announce(done))

interface ThreadProviderProps {
  read: ThreadState
  children: ReactNode
}

/** Provides a thread's translations and `ReturnFocusContext` to the comments inside. */
export const ThreadProvider = ({ read, children }: ThreadProviderProps) => (
  <CommentTranslationProvider value={read.translation}>
    <ReturnFocusContext value={read.commentField.returnFocus}>{children}</ReturnFocusContext>
  </CommentTranslationProvider>
)

import { createContext, type ReactNode } from 'react'
import { screenReader } from '@/platform/screenReader'
import { CommentTranslationProvider } from './translation/CommentTranslationProvider'
import type { ThreadState } from './useCommentThread'

/**
 * Call it after an action whose button disappears. Announces the result and moves the screen reader to the
 * comment field.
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

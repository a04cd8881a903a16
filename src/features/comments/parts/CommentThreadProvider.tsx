import { createContext, type ReactNode } from 'react'
import { screenReader } from '@/platform/screenReader'
import { CommentTranslationProvider } from './translation/CommentTranslationProvider'
import type { CommentThreadState } from './useCommentThread'

/**
 * Provides a function that announces the result of an action and moves the screen reader to the comment
 * field. Call it when the pressed button disappears.
 */
export const ReturnToCommentFieldContext = createContext((announcement: string): void =>
  screenReader.announce(announcement),
)

interface CommentThreadProviderProps {
  threadState: CommentThreadState
  children: ReactNode
}

/** Provides a thread's translations and `ReturnToCommentFieldContext` to the comments inside. */
export const CommentThreadProvider = ({ threadState, children }: CommentThreadProviderProps) => (
  <CommentTranslationProvider value={threadState.translation}>
    <ReturnToCommentFieldContext value={threadState.commentField.focusAndAnnounce}>
      {children}
    </ReturnToCommentFieldContext>
  </CommentTranslationProvider>
)

import type { ReactNode } from 'react'
import { PostedContext } from './PostedComments'
import { CommentTranslationProvider } from './translation/CommentTranslationProvider'
import type { Thread } from './useThread'

/** Hands the comments and settings within what they share of their thread. */
export const InThread = ({ read, children }: { read: Thread; children: ReactNode }) => (
  <CommentTranslationProvider value={read.translation}>
    <PostedContext value={read.posted}>{children}</PostedContext>
  </CommentTranslationProvider>
)

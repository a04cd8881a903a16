import type { ReactNode } from 'react'
import { PostedContext } from './PostedComments'
import { CommentTranslationProvider } from './translation/CommentTranslationProvider'
import { WayToField } from './useWayToField'
import type { Thread } from './useThread'
import type { WritingHere } from './useWriting'

interface InThreadProps {
  read: Thread
  writing: WritingHere
  children: ReactNode
}

/** Hands the comments and settings within what they share of their thread. */
export const InThread = ({ read, writing, children }: InThreadProps) => (
  <CommentTranslationProvider value={read.translation}>
    <PostedContext value={read.posted}>
      <WayToField value={writing.wayToField}>{children}</WayToField>
    </PostedContext>
  </CommentTranslationProvider>
)

import { useWords } from '@/client/useWords'
import type { ClipFeedItem } from '@/contract/catalog'
import { CommentsSheet } from '@/features/comments/CommentsSheet'
import type { CommentThreadRef } from '@/rules/comments/commentThreadPath'
import type { CommentRoom } from '@/rules/comments/createCommentRoom'
import { clipWords } from '@/rules/shorts/clipWords'

export interface CommentsRequest {
  thread: CommentThreadRef
  total: number | null
  /** Reads the total again. */
  refresh: () => void
  channel: ClipFeedItem['channel']
  /** A new value puts the cursor into the composer. */
  focus?: number
}

interface ClipCommentsSheetProps {
  /** Null before the first was opened. */
  sheet: (CommentsRequest & { open: boolean }) | null
  onClose: () => void
  height: number
  bottom: number
  room: CommentRoom
}

export function ClipCommentsSheet({ sheet, ...rest }: ClipCommentsSheetProps) {
  const words = useWords(clipWords)
  const open = sheet?.open === true
  return (
    <CommentsSheet
      askScene
      open={open}
      thread={sheet?.thread ?? null}
      channel={sheet?.channel}
      total={sheet?.total ?? null}
      focus={open ? sheet.focus : undefined}
      subtitle={words(sheet?.thread.kind === 'CLIP' ? 'commentsHere' : 'commentsOfEpisode')}
      {...rest}
    />
  )
}

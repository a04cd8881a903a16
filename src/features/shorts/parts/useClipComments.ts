import { useIsFocused } from 'expo-router'
import { useEffect, useEffectEvent, useState } from 'react'
import type { ClipFeedItem } from '@/contract/catalog'
import { usePageParams } from '@/design/navigation/usePageParams'
import { useCommentLayout } from '@/features/comments/useCommentLayout'
import type { CommentThreadRef } from '@/rules/comments/commentThreadPath'

export interface CommentsRequest {
  thread: CommentThreadRef
  total: number | null
  /** Reads the total again. */
  refresh: () => void
  channel: ClipFeedItem['channel']
  /** A new value puts the cursor into the composer. */
  focus?: number
}

/** The comments that are open, and the clip they lie over. */
export interface ClipTalk {
  clip: string
  request: CommentsRequest
}

export interface ClipTalks {
  /** What the feed begins with. */
  talk: ClipTalk | null
  onTalk: (talk: ClipTalk | null) => void
}

const UPRIGHT = 9 / 16

/** The comments over the short on screen, and what they leave of the page to its video. */
export function useClipComments(item: ClipFeedItem | null, { talk, onTalk }: ClipTalks) {
  const { drop } = usePageParams()
  /** What was opened last stays while its sheet goes down. */
  const [request, setRequest] = useState(talk?.request ?? null)
  const [open, setOpen] = useState(talk !== null)
  const inFront = useIsFocused()
  if (!inFront && open) setOpen(false)
  const leave = useEffectEvent(() => onTalk(null))
  useEffect(() => {
    if (!inFront) leave()
  }, [inFront])
  const aspect = item && item.width > 0 && item.height > 0 ? item.width / item.height : UPRIGHT
  const { videoHeight, videoWidth, writing, sheetHeight, keyboardInset, room } = useCommentLayout(
    open,
    aspect,
  )
  return {
    request,
    open,
    room,
    height: sheetHeight,
    bottom: keyboardInset,
    /** The video's; null while it has the whole page. */
    box: open ? { height: videoHeight, width: aspect < 1 ? videoWidth : undefined, crop: writing } : null,
    show(next: CommentsRequest) {
      setRequest(next)
      setOpen(true)
      onTalk(item && { clip: item.id, request: next })
    },
    close() {
      request?.refresh()
      setOpen(false)
      onTalk(null)
      drop('comment')
    },
  }
}

export type ClipComments = ReturnType<typeof useClipComments>

import { useIsFocused } from 'expo-router'
import { useEffect, useEffectEvent, useState } from 'react'
import type { ClipFeedItem } from '@/contract/catalog'
import { useCommentAndThanksParams } from '@/design/navigation/useCommentAndThanksParams'
import { useCommentLayout } from '@/features/comments/useCommentLayout'
import type { CommentThreadRef } from '@/rules/comments/commentThreadPath'

export interface OpenCommentsRequest {
  thread: CommentThreadRef
  total: number | null
  /** Refetches the number of comments. */
  refresh: () => void
  channel: ClipFeedItem['channel']
  /** A new value focuses the comment field. */
  focus?: number
}

/** The open comments, and the id of the short that they belong to. */
export interface OpenClipCommentsState {
  clipId: string
  request: OpenCommentsRequest
}

export interface OpenClipCommentsProps {
  /** Comments that are open when the feed mounts. */
  openComments: OpenClipCommentsState | null
  onOpenCommentsChange: (openComments: OpenClipCommentsState | null) => void
}

const PORTRAIT_ASPECT = 9 / 16

/** State of the comments for the short on screen, and the size of its video while they are open. */
export function useClipComments(
  item: ClipFeedItem | null,
  { openComments, onOpenCommentsChange }: OpenClipCommentsProps,
) {
  const { drop } = useCommentAndThanksParams()
  // Kept after closing, so that the sheet still has its content while it slides out.
  const [request, setRequest] = useState(openComments?.request ?? null)
  const [open, setOpen] = useState(openComments !== null)
  const focused = useIsFocused()
  // Comments close when the viewer leaves the page.
  if (!focused && open) setOpen(false)
  // Called in an effect, because a component can't update its parent while it renders.
  const clearOpenComments = useEffectEvent(() => onOpenCommentsChange(null))
  useEffect(() => {
    if (!focused) clearOpenComments()
  }, [focused])
  const aspect = item && item.width > 0 && item.height > 0 ? item.width / item.height : PORTRAIT_ASPECT
  const { videoHeight, videoWidth, writing, sheetHeight, keyboardInset, layoutStore } = useCommentLayout(
    open,
    aspect,
  )
  return {
    request,
    open,
    layoutStore,
    height: sheetHeight,
    bottom: keyboardInset,
    /** Size of the video; null while it fills the page. */
    box: open ? { height: videoHeight, width: aspect < 1 ? videoWidth : undefined, crop: writing } : null,
    show(next: OpenCommentsRequest) {
      setRequest(next)
      setOpen(true)
      onOpenCommentsChange(item && { clipId: item.id, request: next })
    },
    close() {
      request?.refresh()
      setOpen(false)
      onOpenCommentsChange(null)
      // Otherwise a linked comment would open again when the page is mounted again.
      drop('comment')
    },
  }
}

export type ClipComments = ReturnType<typeof useClipComments>

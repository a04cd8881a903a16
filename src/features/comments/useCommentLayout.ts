import { useState } from 'react'
import { useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useFootCover } from '@/design/screen/footCover'
import { commentLayout, settledCommentLayout } from '@/rules/comments/commentLayout'
import { createCommentRoom, neededHeight } from '@/rules/comments/createCommentRoom'
import { useCommentRoom } from './useCommentRoom'

/** Shares a page between its video and the comments over it. `open` tells whether they are; `aspect` is the video's. */
export function useCommentLayout(open: boolean, aspect: number) {
  const window = useWindowDimensions()
  const bottom = Math.max(useSafeAreaInsets().bottom, useFootCover())
  const [room] = useState(createCommentRoom)
  const height = useCommentRoom(room, now => now.page)
  const needed = useCommentRoom(room, neededHeight)
  const writing = useCommentRoom(room, now => now.writing !== null) && open
  const layout = commentLayout({
    width: window.width,
    height: height || window.height,
    aspect,
    keyboardTop: null,
    windowHeight: window.height,
    requiredHeight: needed && needed + bottom,
  })
  return { ...settledCommentLayout(layout, writing), writing, room }
}

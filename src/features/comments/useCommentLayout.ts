import { useState } from 'react'
import { useWindowDimensions } from 'react-native'
import { commentLayout, settledCommentLayout } from '@/rules/comments/commentLayout'

/** Shares a screen between its video and the comments over it. `open` tells whether they are; `aspect` is the video's. */
export function useCommentLayout(open: boolean, aspect: number) {
  const window = useWindowDimensions()
  const [height, setHeight] = useState(0)
  const [requiredHeight, setRequiredHeight] = useState(0)
  const [docked, setDocked] = useState(false)
  const layout = commentLayout({
    width: window.width,
    height: height || window.height,
    aspect,
    keyboardTop: null,
    windowHeight: window.height,
    requiredHeight,
  })
  const writing = open && docked
  return { ...settledCommentLayout(layout, writing), writing, setHeight, setRequiredHeight, setDocked }
}

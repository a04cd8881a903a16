import { useState } from 'react'
import { useWindowDimensions } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import { useBottomInset } from '@/design/screen/bottomInset'
import { commentLayout, finalCommentLayout } from '@/rules/comments/commentLayout'
import { createCommentLayoutStore, requiredCommentsHeight } from '@/rules/comments/createCommentLayoutStore'
import { useCommentLayoutValue } from './useCommentLayoutValue'

/**
 * Divides the page between the video and its comments. `open` is true while the comments are shown, `aspect`
 * is the video's aspect ratio.
 */
export function useCommentLayout(open: boolean, aspect: number) {
  const window = useWindowDimensions()
  const bottom = Math.max(useSafeAreaInsets().bottom, useBottomInset())
  const [layoutStore] = useState(createCommentLayoutStore)
  const pageHeight = useCommentLayoutValue(layoutStore, state => state.page)
  const requiredHeight = useCommentLayoutValue(layoutStore, requiredCommentsHeight)
  const writing = useCommentLayoutValue(layoutStore, state => state.writing !== null) && open
  const layout = commentLayout({
    width: window.width,
    height: pageHeight || window.height,
    aspect,
    // The keyboard takes no space from the page, as the comment field moves above it.
    keyboardTop: null,
    windowHeight: window.height,
    // 0 means that the height is not known yet, so it stays 0.
    requiredHeight: requiredHeight && requiredHeight + bottom,
  })
  return { ...finalCommentLayout(layout, writing), writing, layoutStore }
}

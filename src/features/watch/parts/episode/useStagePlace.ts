import { useEffect, useState } from 'react'
import { useWindowDimensions, type LayoutChangeEvent } from 'react-native'
import { useSafeAreaInsets } from 'react-native-safe-area-context'
import type { useCommentLayout } from '@/features/comments/useCommentLayout'
import { inlineStageHeight } from '@/rules/watch/inlineStageHeight'
import { useWatchScroll } from '../../useWatchScroll'
import { keepStageHeight } from '../stageHeight'

/** Until the page is measured: what the header of the window takes, where the page has one. */
const HEADER = 44

interface StagePlace {
  workSlug: string
  aspect: number
  comments: ReturnType<typeof useCommentLayout>
  conversationOpen: boolean
}

/** How high the player stands in its page, which tells its own height through `measure`. */
export function useStagePlace({ workSlug, aspect, comments, conversationOpen }: StagePlace) {
  const window = useWindowDimensions()
  const insets = useSafeAreaInsets()
  const page = useWatchScroll()
  const [measured, setMeasured] = useState<number | null>(null)
  const alone = inlineStageHeight({
    width: window.width,
    available: measured ?? Math.max(0, window.height - insets.top - (page ? 0 : HEADER)),
    bottom: page?.bottom ?? insets.bottom,
    aspect,
    landscape: aspect >= 1,
  })
  useEffect(() => keepStageHeight(workSlug, alone), [workSlug, alone])

  return {
    height: conversationOpen ? comments.videoHeight : alone,
    measure({ nativeEvent }: LayoutChangeEvent) {
      const { height } = nativeEvent.layout
      if (!Number.isFinite(height) || height <= 0) return
      setMeasured(height)
      comments.setHeight(height)
    },
  }
}

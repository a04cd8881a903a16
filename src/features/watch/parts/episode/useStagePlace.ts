import { useState } from 'react'
import type { LayoutChangeEvent } from 'react-native'
import type { useCommentLayout } from '@/features/comments/useCommentLayout'
import { useStageHeight } from '../useStageHeight'

interface StagePlace {
  aspect: number
  comments: ReturnType<typeof useCommentLayout>
  conversationOpen: boolean
}

/** How high the player stands in its page, which tells its own height through `measure`. */
export function useStagePlace({ aspect, comments, conversationOpen }: StagePlace) {
  const [measured, setMeasured] = useState<number | null>(null)
  const alone = useStageHeight(aspect, measured)
  return {
    height: conversationOpen ? comments.videoHeight : alone,
    measure({ nativeEvent }: LayoutChangeEvent) {
      const { height } = nativeEvent.layout
      if (!Number.isFinite(height) || height <= 0) return
      setMeasured(height)
      comments.room.measure('page', height)
    },
  }
}

import { useIsFocused } from 'expo-router'
import { useEffect } from 'react'
import { appActivity } from '@/platform/appActivity'
import { mmp } from './mmp'

/** Reports a view to the measurement service each time the viewer opens the page of a work or an episode. */
export function useMmpContentView(
  workId: string | null | undefined,
  episodeId?: string | null,
  special = false,
): void {
  const focused = useIsFocused()
  useEffect(() => {
    if (!focused || !workId) return
    let counted = false
    function count() {
      if (counted || !appActivity.isActive()) return
      counted = true
      const contentType = episodeId ? (special ? 'special' : 'episode') : 'work'
      void mmp.track('content_viewed', { workId, contentType, ...(episodeId && { episodeId }) })
    }
    count()
    return appActivity.onChange(count)
  }, [focused, workId, episodeId, special])
}

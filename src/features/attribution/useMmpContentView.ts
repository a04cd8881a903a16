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
    let isReported = false
    /** A page that opens while the app is in the background is reported when the app becomes active. */
    function report() {
      if (isReported || !appActivity.isActive()) return
      isReported = true
      const episodeType = special ? 'special' : 'episode'
      const contentType = episodeId ? episodeType : 'work'
      void mmp.track('content_viewed', { workId, contentType, ...(episodeId && { episodeId }) })
    }
    report()
    return appActivity.onChange(report)
  }, [focused, workId, episodeId, special])
}

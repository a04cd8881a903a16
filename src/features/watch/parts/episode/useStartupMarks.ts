import { useEffect, useRef, useState } from 'react'
import type { MediaSource } from '@/client/media'
import type { PlaybackStartup } from '@/rules/watch/playbackStartup'

interface StartupState {
  startup: PlaybackStartup | null
  source: MediaSource | null
  ready: boolean
  authorized: boolean
}

/** Times how the first grant came to its first picture. A new grant or another source is no start any more. */
export function useStartupMarks({ startup, source, ready, authorized }: StartupState): () => void {
  const [first] = useState(startup)
  const firstSource = useRef<string | null>(null)
  useEffect(() => {
    if (!first) return
    const key = source && JSON.stringify(source)
    if (firstSource.current === null) firstSource.current = key
    if (!authorized || startup !== first || (key && key !== firstSource.current)) {
      first.cancel()
    } else if (key) {
      first.mark('source')
      if (ready) first.mark('ready')
    }
  }, [first, startup, source, ready, authorized])

  return () => {
    if (authorized && source) first?.mark('frame')
  }
}

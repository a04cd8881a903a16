import { createContext, use, useDeferredValue, useEffect, useState, type ReactNode } from 'react'
import { useReadsSettled } from '@/client/load/useReadsSettled'
import { useWorkSpecials, useWorkVideos } from '@/client/reads'
import { useArrivedLate } from '@/design/skeleton/useArrivedLate'
import { useWorkPosts } from '@/features/channels/useWorkPosts'
import { useWorkStories } from '@/features/channels/useWorkStories'
import type { VideoThreadRef } from '@/rules/comments/commentThreadPath'
import { useThreadLikes } from './WatchEngagement'

interface WatchReadsState {
  /** The tap is answered with the video's place; what belongs under it is drawn right after. */
  opened: boolean
  /** The lists show, with what has come of them. */
  listed: boolean
  /** What the channel writes came after the rest. */
  storiesLast: boolean
}

/** The work whose lists have shown last. */
let seenWork: string | undefined

const WatchReadsContext = createContext<WatchReadsState | null>(null)

interface WatchReadsProps {
  thread: VideoThreadRef
  workId: string | undefined
  /** The video is on its way. Lists that were drawn meanwhile would only keep it waiting. */
  awaited?: boolean
  children: ReactNode
}

/**
 * Reads what stands under a player for as long as its page is open. The panel there moves from one stage to the next,
 * and would ask for it all again each time.
 */
export function WatchReads({ thread, workId, awaited = false, children }: WatchReadsProps) {
  useThreadLikes(thread)
  const stories = useWorkStories(workId)
  const rows = [useWorkVideos(workId), useWorkSpecials(workId), useWorkPosts(workId), stories]
  /** Whoever goes from one episode to the next has the lists before them, and keeps them. */
  const [seen] = useState(() => workId !== undefined && workId === seenWork)
  const answered = useReadsSettled([...rows, { loading: awaited && !seen }], workId)
  /** Drawn right after whatever they have waited for. */
  const listed = useDeferredValue(answered) && answered
  useEffect(() => {
    if (listed) seenWork = workId
  }, [listed, workId])
  const storiesLast = useArrivedLate(listed ? workId : undefined, stories.loading)
  const opened = useDeferredValue(true, seen)
  return <WatchReadsContext value={{ opened, listed, storiesLast }}>{children}</WatchReadsContext>
}

/** What belongs under a player, or opens over its page, may be drawn. */
export const useOpened = (): boolean => use(WatchReadsContext)?.opened ?? true

export function useWatchReads(): WatchReadsState {
  const reads = use(WatchReadsContext)
  if (!reads) throw new Error('What stands under a player needs WatchReads around its page.')
  return reads
}

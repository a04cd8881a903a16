import { createContext, use, useDeferredValue, type ReactNode } from 'react'
import { useAnswered } from '@/client/load/useAnswered'
import { useWorkSpecials, useWorkVideos } from '@/client/reads'
import { useComesLast } from '@/design/skeleton/useComesLast'
import { useWorkPosts } from '@/features/channels/useWorkPosts'
import { useWorkStories } from '@/features/channels/useWorkStories'
import type { VideoThreadRef } from '@/rules/comments/commentThreadPath'
import { useThreadLikes } from './WatchEngagement'

interface WatchReadsState {
  /** The lists show, with what has come of them. */
  listed: boolean
  /** What the channel writes came after the rest. */
  storiesLast: boolean
}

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
  const answered = useAnswered([...rows, { loading: awaited }], workId)
  /** Drawn right after whatever they have waited for. */
  const listed = useDeferredValue(answered) && answered
  const storiesLast = useComesLast(listed ? workId : undefined, stories.loading)
  return <WatchReadsContext value={{ listed, storiesLast }}>{children}</WatchReadsContext>
}

export function useWatchReads(): WatchReadsState {
  const reads = use(WatchReadsContext)
  if (!reads) throw new Error('What stands under a player needs WatchReads around its page.')
  return reads
}

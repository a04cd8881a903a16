import { createContext, use, useDeferredValue, useEffect, useState, type ReactNode } from 'react'
import { useRequestsSettled } from '@/client/load/useRequestsSettled'
import { useWorkSpecials, useWorkVideos } from '@/client/reads'
import { useLoadedAfterContent } from '@/design/skeleton/useLoadedAfterContent'
import { useWorkPosts } from '@/features/channels/useWorkPosts'
import { useAllWorkPosts } from '@/features/channels/useAllWorkPosts'
import type { VideoThreadRef } from '@/rules/comments/commentThreadPath'
import { useThreadLikes } from './WatchEngagement'

interface WatchDataState {
  /** False during the first render, which only contains the player so that the page opens quickly. */
  firstRenderDone: boolean
  /**
   * True once the lists below the player are shown. The page waits until all have loaded, but not longer than
   * `REQUESTS_TIMEOUT_MS`.
   */
  listsShown: boolean
  /**
   * True when the work's posts were still loading when the other lists appeared. The posts are then shown
   * below them.
   */
  postsAtBottom: boolean
}

/** Id of the work whose lists were shown last. */
let lastListedWorkId: string | undefined

const WatchDataContext = createContext<WatchDataState | null>(null)

interface WatchDataProviderProps {
  thread: VideoThreadRef
  workId: string | undefined
  /**
   * True while the video loads. The lists below the player are rendered only after that, as they would delay
   * the video.
   */
  videoLoading?: boolean
  children: ReactNode
}

/**
 * Loads the data for the content below a player, and decides when its lists appear. They then stay visible
 * when the viewer opens another episode of the work.
 */
export function WatchDataProvider({
  thread,
  workId,
  videoLoading = false,
  children,
}: WatchDataProviderProps) {
  // Starts to load the likes. The like button reads them from the cache.
  useThreadLikes(thread)
  const allPosts = useAllWorkPosts(workId)
  const requests = [useWorkVideos(workId), useWorkSpecials(workId), useWorkPosts(workId), allPosts]
  // True when the viewer comes from another episode of the same work. The lists then stay visible while the
  // video loads.
  const [isSameWork] = useState(() => workId !== undefined && workId === lastListedWorkId)
  const allSettled = useRequestsSettled([...requests, { loading: videoLoading && !isSameWork }], workId)
  // Deferred, so that React renders the loaded video first and the lists after it. `&& allSettled` hides the
  // lists without this delay.
  const listsShown = useDeferredValue(allSettled) && allSettled
  useEffect(() => {
    if (listsShown) lastListedWorkId = workId
  }, [listsShown, workId])
  // `allSettled` also becomes true after a timeout, so the posts may still be loading.
  const postsAtBottom = useLoadedAfterContent(listsShown ? workId : undefined, allPosts.loading)
  // False in the first render, so that the page opens quickly, unless the lists stay visible.
  const firstRenderDone = useDeferredValue(true, isSameWork)
  return (
    <WatchDataContext value={{ firstRenderDone, listsShown, postsAtBottom }}>{children}</WatchDataContext>
  )
}

/** False during the first render of a watch page, which leaves out everything but the player. */
export const useFirstRenderDone = (): boolean => use(WatchDataContext)?.firstRenderDone ?? true

export function useWatchDataState(): WatchDataState {
  const state = use(WatchDataContext)
  if (!state) throw new Error('useWatchDataState needs a WatchDataProvider around the page.')
  return state
}

import type { DataLoader } from '@/client/load/loadOptions'
import { useAsk } from '@/client/useAsk'
import { useLoadWithFetcher } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'
import type { PublicChannelPost } from '@/contract/posts'
import { readEpisodeStories } from '@/rules/channels/workPosts'

/** All posts of a work, in the order of publication. */
export function useAllWorkPosts(workId: string | null | undefined) {
  const { config } = useVorda()
  const ask = useAsk()
  const shouldLoad = config?.workPosts === true && workId
  const loadAll: DataLoader<PublicChannelPost[]> = (firstPath, { signal }) =>
    readEpisodeStories(
      // The cast is needed because `readEpisodeStories` passes the path as an ordinary string.
      (path, call) => ask<'publicWorkPosts'>(path as '/api/beta/works/id/public-posts', call),
      firstPath,
      { signal },
    )
  return useLoadWithFetcher(
    loadAll,
    shouldLoad ? `/api/beta/works/${encodeURIComponent(workId)}/public-posts?sort=PUBLISHED&limit=20` : null,
  )
}

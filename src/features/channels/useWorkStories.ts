import { ask } from '@/client/ask'
import type { ApiCallOptions } from '@/client/http/createApiClient'
import { useLoadBy } from '@/client/useLoad'
import { useVorda } from '@/client/useVorda'
import type { PublicChannelPost } from '@/contract/posts'
import { readEpisodeStories } from '@/rules/channels/workPosts'

const readAll = (first: string, options?: ApiCallOptions) =>
  readEpisodeStories(
    (path, call) => ask<'publicWorkPosts'>(path as '/api/beta/works/id/public-posts', call),
    first,
    options,
  )

/** All posts of a work, the newest first. */
export function useWorkStories(workId: string | null | undefined) {
  const { config } = useVorda()
  const reads = config?.workPosts === true && workId
  return useLoadBy<PublicChannelPost[]>(
    readAll,
    reads ? `/api/beta/works/${encodeURIComponent(workId)}/public-posts?sort=PUBLISHED&limit=20` : null,
  )
}

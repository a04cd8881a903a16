import { api } from '@/client/api'
import type { ApiCallOptions } from '@/client/http/createApiClient'
import { useLoadBy } from '@/client/useLoad'
import { useVorda } from '@/client/useVorda'
import type { PublicChannelPost, PublicChannelPostPage } from '@/contract/posts'
import { readEpisodeStories } from '@/rules/channels/workPosts'

const readAll = (path: string, options?: ApiCallOptions) =>
  readEpisodeStories(api<PublicChannelPostPage>, path, options)

/** All posts of a work, the newest first. */
export function useWorkStories(workId: string | null | undefined) {
  const { config } = useVorda()
  const reads = config?.workPosts === true && workId
  return useLoadBy<PublicChannelPost[]>(
    readAll,
    reads ? `/api/beta/works/${encodeURIComponent(workId)}/public-posts?sort=PUBLISHED&limit=20` : null,
  )
}

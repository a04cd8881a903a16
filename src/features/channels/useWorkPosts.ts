import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'

/** The first 20 posts of a work, in the service's default order. */
export function useWorkPosts(workId: string | null | undefined) {
  const { config } = useVorda()
  const shouldLoad = config?.workPosts === true && workId
  const { data, ...state } = useRead<'publicWorkPosts'>(
    shouldLoad ? `/api/beta/works/${encodeURIComponent(workId)}/public-posts?limit=20` : null,
  )
  return { posts: data?.items ?? [], ...state }
}

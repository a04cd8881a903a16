import { useRead } from '@/client/useRead'
import { useVorda } from '@/client/useVorda'

/** The first posts of a work, in the order in which they were published. */
export function useWorkPosts(workId: string | null | undefined) {
  const { config } = useVorda()
  const reads = config?.workPosts === true && workId
  const { data, ...state } = useRead<'publicWorkPosts'>(
    reads ? `/api/beta/works/${encodeURIComponent(workId)}/public-posts?limit=20` : null,
  )
  return { posts: data?.items ?? [], ...state }
}

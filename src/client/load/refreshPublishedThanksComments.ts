import type { Query, QueryClient } from '@tanstack/react-query'
import { commentThreadPath } from '@/rules/comments/commentThreadPath'
import { actorOf, urlOf } from './loadKey'

/** Reloads the comments of an episode and of its series, once a Thanks message has become a comment there. */
export async function refreshPublishedThanksComments(
  client: QueryClient,
  episodeId: string,
  viewerId: string,
): Promise<void> {
  const thread = `${commentThreadPath({ kind: 'EPISODE', id: episodeId })}/comments`
  const predicate = ({ queryKey }: Pick<Query, 'queryKey'>) => {
    const [path = ''] = urlOf(queryKey)?.split('?') ?? []
    // The episode's series is unknown here, so the comments of every series are reloaded.
    return actorOf(queryKey) === viewerId && (path === thread || path.endsWith('/public-comments'))
  }
  // The response to an earlier request may not contain the new comment yet.
  await client.cancelQueries({ predicate })
  client.removeQueries({ type: 'inactive', predicate })
  await client.invalidateQueries({ predicate })
}

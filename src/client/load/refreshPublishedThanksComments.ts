import type { Query, QueryClient } from '@tanstack/react-query'
import { commentThreadPath } from '@/rules/comments/commentThreadPath'
import { actorOf, urlOf } from './loadKey'

/** Reloads an episode's thread once a Thanks message has become a comment in it. */
export async function refreshPublishedThanksComments(
  client: QueryClient,
  episodeId: string,
  viewerId: string,
): Promise<void> {
  const thread = `${commentThreadPath({ kind: 'EPISODE', id: episodeId })}/comments`
  const predicate = ({ queryKey }: Pick<Query, 'queryKey'>) =>
    actorOf(queryKey) === viewerId && urlOf(queryKey)?.split('?')[0] === thread
  await client.cancelQueries({ predicate })
  client.removeQueries({ type: 'inactive', predicate })
  await client.invalidateQueries({ predicate })
}

import type { QueryKey } from '@tanstack/react-query'
import type { PathOf, AnswerOf, ReadOperationId } from '@/contract/endpoints'
import { loadClient } from './loadClient'
import { urlOf } from './loadKey'

/**
 * Replaces the cached data of `address` with the response to a write. Cancels running requests that would
 * overwrite it.
 */
export function replaceCachedData<Id extends ReadOperationId = never>(
  address: PathOf<Id>,
  answer: AnswerOf<Id>,
): void {
  const predicate = ({ queryKey }: { queryKey: QueryKey }) => urlOf(queryKey) === address
  void loadClient.cancelQueries({ predicate })
  loadClient.setQueriesData<unknown>({ predicate }, answer)
}

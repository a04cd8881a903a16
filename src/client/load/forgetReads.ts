import type { Query, QueryClient } from '@tanstack/react-query'
import { isUnanswered } from '../http/ClientError'
import { readLater } from './readLater'

/**
 * What these reads have said is not known any more. Kept, an old balance would pass for the true one whenever its new
 * reading fails, and something would be sold because of it. What a page shows is read until it is known again.
 */
export function forgetReads(client: QueryClient, predicate: (query: Query) => boolean): void {
  client.removeQueries({ type: 'inactive', predicate })
  for (const query of client.getQueryCache().findAll({ predicate })) {
    query.reset()
    query.fetch().catch((failure: unknown) => {
      if (isUnanswered(failure)) readLater(client, query)
    })
  }
}

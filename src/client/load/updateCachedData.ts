import { loadClient } from './loadClient'
import { urlOf } from './loadKey'

/**
 * Updates cached data with the response to a write, so that it needs no refetch. The data keeps its age,
 * because the rest of it was not loaded again.
 */
export function updateCachedData(reads: RegExp, patch: (data: unknown) => unknown): void {
  for (const query of loadClient.getQueryCache().findAll()) {
    const { data, dataUpdatedAt, isInvalidated } = query.state
    if (data === undefined || !reads.test(urlOf(query.queryKey) ?? '')) continue
    query.setData(patch(data), { manual: true, updatedAt: dataUpdatedAt })
    if (isInvalidated) query.invalidate()
  }
}

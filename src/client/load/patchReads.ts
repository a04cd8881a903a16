import { loadClient } from './loadClient'
import { urlOf } from './loadKey'

/**
 * Updates cached data after a write whose response says all that has changed. The data keeps its age, as the
 * rest of it is no newer.
 */
export function patchReads(reads: RegExp, patch: (data: unknown) => unknown): void {
  for (const query of loadClient.getQueryCache().findAll()) {
    const { data, dataUpdatedAt, isInvalidated } = query.state
    if (data === undefined || !reads.test(urlOf(query.queryKey) ?? '')) continue
    query.setData(patch(data), { manual: true, updatedAt: dataUpdatedAt })
    if (isInvalidated) query.invalidate()
  }
}

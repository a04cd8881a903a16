import { loadClient } from './loadClient'
import { urlOf } from './loadKey'

/**
 * Brings what is cached up to date with a write whose answer tells all that has changed. What else the reads hold is
 * no newer for it.
 */
export function patchReads(reads: RegExp, patch: (data: unknown) => unknown): void {
  for (const query of loadClient.getQueryCache().findAll()) {
    const { data, dataUpdatedAt, isInvalidated } = query.state
    if (data === undefined || !reads.test(urlOf(query.queryKey) ?? '')) continue
    query.setData(patch(data), { manual: true, updatedAt: dataUpdatedAt })
    if (isInvalidated) query.invalidate()
  }
}

import { loadClient } from './loadClient'
import { urlOf } from './loadKey'

/** Returns the first cached data that `fits` accepts, or null. */
export function findCachedData<Data>(reads: RegExp, fits: (data: Data) => boolean): Data | null {
  const predicate = ({ queryKey }: { queryKey: readonly unknown[] }) => reads.test(urlOf(queryKey) ?? '')
  const cached = loadClient.getQueriesData<Data>({ predicate })
  return cached.find(([, data]) => data != null && fits(data))?.[1] ?? null
}

import { loadClient } from './loadClient'
import { urlOf } from './loadKey'

/** The first cached answer to such reads that fits; null without one. */
export function findRead<Data>(reads: RegExp, fits: (data: Data) => boolean): Data | null {
  const predicate = ({ queryKey }: { queryKey: readonly unknown[] }) => reads.test(urlOf(queryKey) ?? '')
  const cached = loadClient.getQueriesData<Data>({ predicate })
  return cached.find(([, data]) => data != null && fits(data))?.[1] ?? null
}

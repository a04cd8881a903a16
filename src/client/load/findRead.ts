import { loadClient } from './loadClient'
import { urlOf } from './loadKey'
import { answersOf } from './openPages'

/** The first cached answer to such reads that fits; null without one. */
export function findRead<Data>(reads: RegExp, fits: (data: Data) => boolean): Data | null {
  const predicate = ({ queryKey }: { queryKey: readonly unknown[] }) => reads.test(urlOf(queryKey) ?? '')
  const cached = loadClient.getQueriesData({ predicate }).flatMap(([, data]) => answersOf(data) as Data[])
  return cached.find(data => data != null && fits(data)) ?? null
}

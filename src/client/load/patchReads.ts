import { loadClient } from './loadClient'
import { urlOf } from './loadKey'
import { changeAnswers } from './openPages'

/** Brings what is cached up to date with a write whose answer tells all that has changed. */
export function patchReads(reads: RegExp, patch: (data: unknown) => unknown): void {
  const predicate = ({ queryKey }: { queryKey: readonly unknown[] }) => reads.test(urlOf(queryKey) ?? '')
  loadClient.setQueriesData<unknown>({ predicate }, (data: unknown) =>
    data === undefined ? data : changeAnswers(data, patch),
  )
}

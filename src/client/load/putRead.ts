import type { QueryKey } from '@tanstack/react-query'
import type { AddressOf, AnswerOf, ReadId } from '@/contract/endpoints'
import { loadClient } from './loadClient'
import { urlOf } from './loadKey'

/** Puts what a write has answered in the place of what the read gave before, or is about to give. */
export function putRead<Id extends ReadId = never>(address: AddressOf<Id>, answer: AnswerOf<Id>): void {
  const predicate = ({ queryKey }: { queryKey: QueryKey }) => urlOf(queryKey) === address
  void loadClient.cancelQueries({ predicate })
  loadClient.setQueriesData<unknown>({ predicate }, answer)
}

import type { AddressOf, AnswerOf, ReadId } from '@/contract/endpoints'
import { loadClient } from './loadClient'
import { loadKey } from './loadKey'

/** Puts what a write has answered in the place of what the read gave before, or is about to give. */
export const putRead = <Id extends ReadId = never>(
  address: AddressOf<Id>,
  answer: AnswerOf<Id>,
  viewerId: string | null,
  locale: string,
): void => {
  const data: unknown = answer
  const queryKey = loadKey(address, viewerId, locale)
  void loadClient.cancelQueries({ queryKey, exact: true })
  loadClient.setQueryData(queryKey, data)
}

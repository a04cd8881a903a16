import type { AddressOf, AnswerOf, ReadId } from '@/contract/endpoints'
import { loadClient } from './loadClient'
import { loadKey } from './loadKey'

/** Puts what a write has answered in the place of what the read gave before. */
export const putRead = <Id extends ReadId = never>(
  address: AddressOf<Id>,
  answer: AnswerOf<Id>,
  viewerId: string | null,
  locale: string,
): void => {
  const data: unknown = answer
  loadClient.setQueryData(loadKey(address, viewerId, locale), data)
}

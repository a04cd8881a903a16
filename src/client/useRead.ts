import type { AddressOf, AnswerOf, ReadId } from '@/contract/endpoints'
import { useLoad, type Load } from './useLoad'

/** The cached read of one operation, as in `useRead<'blockedUsers'>('/api/beta/blocks')`. Without an address nothing is read. */
export const useRead = <Id extends ReadId = never>(
  address: AddressOf<Id> | null | undefined,
  /** What was read of it at another address stays until this one has answered. */
  subject?: string,
): Load<AnswerOf<Id>> => useLoad<AnswerOf<Id>>(address, null, subject)

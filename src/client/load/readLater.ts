import type { Query, QueryClient } from '@tanstack/react-query'
import { isUnanswered } from '../http/ClientError'
import { waiter } from '../waiter'
import { lacksOnlyNext, readOn } from './openPages'

/** Whether what it holds is known to be old, or lost. */
const isDue = ({ state }: Query) => state.isInvalidated || state.data === undefined

/** Reads anew what a page shows of it, for as long as nobody else has. */
const readNow = async (client: QueryClient, query: Query): Promise<unknown> => {
  if (!query.isActive() || !isDue(query)) return
  if (lacksOnlyNext(query.state)) return readOn(client, query.queryKey)
  const { status } = query.state
  return query.fetch().catch((failure: unknown) => {
    /** Nobody has asked for it: a page that stands does not tell of a failure, nor move because of it. */
    if (status === 'success' && isUnanswered(failure)) query.setState({ status, error: null })
    throw failure
  })
}

/** A write may have changed it, and a page shows it: it is read until the service has answered. */
export const readLater = (client: QueryClient, query: Query): void =>
  waiter.later(query, () => readNow(client, query))

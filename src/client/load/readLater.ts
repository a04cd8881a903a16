import type { Query, QueryClient } from '@tanstack/react-query'
import { waiter } from '../waiter'
import { lacksOnlyNext, readOn } from './openPages'

/** Whether what it holds is known to be old, or lost. */
const isDue = ({ state }: Query) => state.isInvalidated || state.data === undefined

/** Reads anew what a page shows of it, for as long as nobody else has. */
const readNow = async (client: QueryClient, query: Query): Promise<unknown> => {
  if (!query.isActive() || !isDue(query)) return
  return lacksOnlyNext(query.state) ? readOn(client, query.queryKey) : query.fetch()
}

/** A write may have changed it, and a page shows it: it is read until the service has answered. */
export const readLater = (client: QueryClient, query: Query): void =>
  waiter.later(query, () => readNow(client, query))

import type { Query, QueryClient } from '@tanstack/react-query'
import { errorCodeOf } from '@/copy/errorKind'
import { isUnanswered } from '../http/ClientError'
import { retryQueue } from '../retryQueue'
import { urlOf } from './loadKey'
import { httpStatusOf } from './loadView'

/** True when the query is outdated or has no data. */
const isDue = ({ state }: Query) => state.isInvalidated || state.data === undefined

/** Refetches a query that a page uses, unless it has been refreshed in the meantime. */
const refetchIfDue = async (query: Query, options?: { cancelRefetch: boolean }): Promise<unknown> => {
  if (!query.isActive() || !isDue(query)) return
  const { status } = query.state
  return query.fetch(undefined, options).catch((failure: unknown) => {
    // The viewer did not ask for this refetch, so a page that has data keeps it and shows no error.
    if (status === 'success' && isUnanswered(failure)) query.setState({ status, error: null })
    // The error SESSION_CHANGED is retried, too. If another viewer has really signed in, their page replaces
    // this one, and the retries end.
    if (isUnanswered(failure) || errorCodeOf(failure) === 'SESSION_CHANGED') refetchUntilAnswered(query)
    throw failure
  })
}

/** Retries a query until the service responds, as long as a page uses it. */
export const refetchUntilAnswered = (query: Query): void => retryQueue.add(query, () => refetchIfDue(query))

/**
 * Refetches the outdated data on screen when a page gets the focus again. Requests under way are cancelled,
 * because they may have started before the change that made the data outdated.
 */
export function refreshMarkedOnFocus(client: QueryClient) {
  const isMarked = (query: Query) =>
    query.state.isInvalidated && !query.isStatic() && Boolean(urlOf(query.queryKey))
  for (const query of client.getQueryCache().findAll({ type: 'active', predicate: isMarked }))
    void refetchIfDue(query, { cancelRefetch: true }).catch(() => {}) // the query's state has the error
}

/** Age at which data on screen is refetched when the viewer returns to the app. */
const MAX_AGE_ON_SCREEN_MS = 3_600_000

/**
 * Refetches old data on screen. Data dated far in the future counts as old, too, because the phone's clock
 * was wrong when it loaded.
 */
export function refetchStaleQueries(client: QueryClient, ageMs = MAX_AGE_ON_SCREEN_MS) {
  const isOld = ({ state }: Query) =>
    state.data !== undefined && Math.abs(Date.now() - state.dataUpdatedAt) >= ageMs
  for (const query of client.getQueryCache().findAll({ type: 'active', predicate: isOld })) {
    if (query.isStatic()) continue
    query.invalidate()
    refetchUntilAnswered(query)
  }
}

/** Refetches the data on screen whose request got no response. Call it when the connection is back. */
export function refetchFailedQueries(client: QueryClient) {
  const failedQueries = client.getQueryCache().findAll({
    type: 'active',
    predicate: ({ state }) => state.status === 'error' && httpStatusOf(state.error) === 0,
  })
  // `refetchQueries` skips queries with static data, so each query is fetched directly.
  for (const query of failedQueries) void query.fetch().catch(() => {}) // the query's state has the error
}

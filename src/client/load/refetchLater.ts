import type { Query, QueryClient } from '@tanstack/react-query'
import { errorCodeOf } from '@/copy/errorKind'
import { isUnanswered } from '../http/ClientError'
import { retryQueue } from '../retryQueue'
import { urlOf } from './loadKey'
import { answerStatus } from './loadView'

/** True when the read is outdated or has no data. */
const isDue = ({ state }: Query) => state.isInvalidated || state.data === undefined

/** Refetches a read that a page shows, unless it has been refreshed by then. */
const refetchIfDue = async (query: Query, options?: { cancelRefetch: boolean }): Promise<unknown> => {
  if (!query.isActive() || !isDue(query)) return
  const { status } = query.state
  return query.fetch(undefined, options).catch((failure: unknown) => {
    /** The viewer did not ask for this refetch, so a page that has data keeps it and shows no error. */
    if (status === 'success' && isUnanswered(failure)) query.setState({ status, error: null })
    /**
     * After a session change, the new viewer's page soon replaces this one. Until then the read is retried.
     */
    if (isUnanswered(failure) || errorCodeOf(failure) === 'SESSION_CHANGED') refetchLater(query)
    throw failure
  })
}

/** Refetches a read that a page shows, until the service responds. */
export const refetchLater = (query: Query): void => retryQueue.add(query, () => refetchIfDue(query))

/**
 * Refetches the outdated reads on screen, for a page that got focus again. Requests under way are cancelled,
 * as they may be older than the write.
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
 * Refetches old data on screen. Data dated far in the future counts as old too: the phone's clock was ahead.
 */
export function refetchStaleQueries(client: QueryClient, ageMs = MAX_AGE_ON_SCREEN_MS) {
  const isOld = ({ state }: Query) =>
    state.data !== undefined && Math.abs(Date.now() - state.dataUpdatedAt) >= ageMs
  for (const query of client.getQueryCache().findAll({ type: 'active', predicate: isOld })) {
    if (query.isStatic()) continue
    query.invalidate()
    refetchLater(query)
  }
}

/** Refetches the reads on screen that got no response. Call when the connection is back. */
export function refetchFailedQueries(client: QueryClient) {
  const lost = client.getQueryCache().findAll({
    type: 'active',
    predicate: ({ state }) => state.status === 'error' && answerStatus(state.error) === 0,
  })
  /** `refetchQueries` would skip lists that are never refreshed, so each read is fetched directly. */
  for (const query of lost) void query.fetch().catch(() => {}) // the query's state has the error
}

import type { Query, QueryClient } from '@tanstack/react-query'
import { errorCodeOf } from '@/copy/errorKind'
import { isUnanswered } from '../http/ClientError'
import { retryQueue } from '../retryQueue'
import { urlOf } from './loadKey'
import { answerStatus } from './loadView'

/** Whether what it holds is known to be old, or lost. */
const isDue = ({ state }: Query) => state.isInvalidated || state.data === undefined

/** Reads anew what a page shows of it, for as long as nobody else has. */
const readNow = async (query: Query, options?: { cancelRefetch: boolean }): Promise<unknown> => {
  if (!query.isActive() || !isDue(query)) return
  const { status } = query.state
  return query.fetch(undefined, options).catch((failure: unknown) => {
    /** Nobody has asked for it: a page that stands does not tell of a failure, nor move because of it. */
    if (status === 'success' && isUnanswered(failure)) query.setState({ status, error: null })
    /** Where somebody else is signed in, their page takes its place; until then that is no answer either. */
    if (isUnanswered(failure) || errorCodeOf(failure) === 'SESSION_CHANGED') refetchLater(query)
    throw failure
  })
}

/** A write may have changed it, and a page shows it: it is read until the service has answered. */
export const refetchLater = (query: Query): void => retryQueue.add(query, () => readNow(query))

/**
 * Fetches the reads on screen that a write has marked, for a page that has come to the front. What was on its way
 * before may be older.
 */
export function refreshMarkedOnFocus(client: QueryClient) {
  const isMarked = (query: Query) =>
    query.state.isInvalidated && !query.isStatic() && Boolean(urlOf(query.queryKey))
  for (const query of client.getQueryCache().findAll({ type: 'active', predicate: isMarked }))
    void readNow(query, { cancelRefetch: true }).catch(() => {}) // the entry holds the failure
}

/** Whoever comes back after so long finds the home page and the collection as they are now. */
const OLD_MS = 3_600_000

/** What stays open for long is read anew once it is old, or was read while the phone's clock ran ahead. */
export function refetchStale(client: QueryClient, ageMs = OLD_MS) {
  const isOld = ({ state }: Query) =>
    state.data !== undefined && Math.abs(Date.now() - state.dataUpdatedAt) >= ageMs
  for (const query of client.getQueryCache().findAll({ type: 'active', predicate: isOld })) {
    if (query.isStatic()) continue
    query.invalidate()
    refetchLater(query)
  }
}

/** The line is back: what is on the screen and never got an answer is read again; what the service refused is not. */
export function refetchFailed(client: QueryClient) {
  const lost = client.getQueryCache().findAll({
    type: 'active',
    predicate: ({ state }) => state.status === 'error' && answerStatus(state.error) === 0,
  })
  /** One by one: the client itself would leave out a list whose pages stay as they came. */
  for (const query of lost) void query.fetch().catch(() => {}) // the entry holds the failure
}

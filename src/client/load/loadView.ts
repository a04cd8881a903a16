import type { QueryObserverResult } from '@tanstack/react-query'
import { isForeignResponse } from '@/rules/session/readSessionWithRetry'
import { ClientError } from '../http/ClientError'
import { mustBeFresh } from './readPatterns'

/** The state of a request for data, as a screen shows it. */
export interface LoadView<Data> {
  data: Data | null
  /** The translated message to show. */
  error: string | null
  /** HTTP status of the error. 0 when the service itself did not respond. */
  status: number | null
  loading: boolean
}

/**
 * Returns the HTTP status of a failed call. Returns 0 when the service itself did not respond, and null for
 * an error that isn't a `ClientError`.
 */
export function httpStatusOf(error: unknown): number | null {
  if (!(error instanceof ClientError)) return null
  return isForeignResponse(error) ? 0 : error.status
}

/** True when the data no longer exists or isn't for this viewer. Its cached copy must not be shown either. */
export const isInaccessible = (error: unknown) =>
  [401, 403, 404].includes(httpStatusOf(error) ?? 0) ||
  (error instanceof ClientError && error.code === 'SESSION_CHANGED')

/**
 * Returns what a screen shows of a request for data. An error is hidden while the data is requested again.
 */
export function loadView<Data>(
  result: Pick<QueryObserverResult<Data>, 'data' | 'error' | 'isFetching' | 'isPending' | 'dataUpdatedAt'>,
  path: string | null | undefined,
  ready: boolean,
  reloading: boolean,
  errorText: (error: unknown) => string,
): LoadView<Data> {
  if (!path || !ready) return { data: null, error: null, status: null, loading: Boolean(path) }
  const { data, error, isFetching, isPending, dataUpdatedAt } = result
  const shownError = isFetching || reloading ? null : error
  // True while the first data of this path is loading. Until it arrives, `data` is undefined, or it is the
  // previous path's data, which `useKeepPreviousData` keeps on screen with `dataUpdatedAt` 0.
  const isFirstLoad = (data === undefined || dataUpdatedAt === 0) && (isPending || isFetching)
  return {
    data: data === undefined || isInaccessible(error) ? null : data,
    error: shownError && errorText(shownError),
    status: httpStatusOf(shownError),
    loading: reloading || isFirstLoad || (isFetching && mustBeFresh(path)),
  }
}

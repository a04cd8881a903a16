import type { QueryObserverResult } from '@tanstack/react-query'
import { isForeignAnswer } from '@/rules/session/readSessionWithRetry'
import { ClientError } from '../http/ClientError'
import { mustBeFresh } from './readPatterns'

/** What a screen shows of a read. */
export interface LoadView<Data> {
  data: Data | null
  /** The sentence for the screen. */
  error: string | null
  /** The HTTP status behind the error; 0 when the service itself did not answer. */
  status: number | null
  loading: boolean
}

/** What the service itself said of a failed call; 0 when it did not answer, null when the call did not fail there. */
export function answerStatus(error: unknown): number | null {
  if (!(error instanceof ClientError)) return null
  return isForeignAnswer(error) ? 0 : error.status
}

/** It is not there, or not for this viewer: what the device has of it is no longer theirs to see. */
export const isInaccessible = (error: unknown) =>
  [401, 403, 404].includes(answerStatus(error) ?? 0) ||
  (error instanceof ClientError && error.code === 'SESSION_CHANGED')

export function loadView<Data>(
  read: Pick<QueryObserverResult<Data>, 'data' | 'error' | 'isFetching' | 'isPending' | 'dataUpdatedAt'>,
  path: string | null | undefined,
  ready: boolean,
  reloading: boolean,
  errorText: (error: unknown) => string,
): LoadView<Data> {
  if (!path || !ready) return { data: null, error: null, status: null, loading: Boolean(path) }
  const { data, error, isFetching, isPending, dataUpdatedAt } = read
  const shown = isFetching || reloading ? null : error
  /** Null is an answer; only a missing value is still to come, or one that another stands in for. */
  const waits = (data === undefined || dataUpdatedAt === 0) && (isPending || isFetching)
  return {
    data: data === undefined || isInaccessible(error) ? null : data,
    error: shown && errorText(shown),
    status: answerStatus(shown),
    loading: reloading || waits || (isFetching && mustBeFresh(path)),
  }
}

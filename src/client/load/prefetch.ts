import { api } from '../api'
import { loadClient } from './loadClient'
import { loadOptions } from './loadOptions'

/** Loads data into the cache before its page needs it. The promise has no value and never rejects. */
export const prefetch = (path: string, viewerId: string | null, locale: string) =>
  loadClient.prefetchQuery(loadOptions(api, path, viewerId, locale, true))

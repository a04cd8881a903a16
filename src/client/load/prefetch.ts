import { api } from '../api'
import { loadClient } from './loadClient'
import { loadOptions } from './loadOptions'

/** Reads what a page is about to ask for. Nobody is told of the answer: the page finds it when it is drawn. */
export const prefetch = (path: string, viewerId: string | null, locale: string) =>
  loadClient.prefetchQuery(loadOptions(api, path, viewerId, locale, true))

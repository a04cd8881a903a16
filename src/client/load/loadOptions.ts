import type { ApiCallOptions } from '../http/createApiClient'
import { loadKey } from './loadKey'
import { staleTimeFor } from './readPatterns'

const INBOX = /^\/api\/me\/notifications(?:\?|$)/

/** Loads the data of a path, in one request or several. */
export type DataLoader<Data> = (path: string, options: ApiCallOptions) => Promise<Data>

/** Returns the options with which TanStack Query loads the data of `path`. */
export function loadOptions<Data>(
  call: DataLoader<Data>,
  path: string | null | undefined,
  expectedViewer: string | null | undefined,
  locale: string,
  ready: boolean,
) {
  const address = path ?? ''
  return {
    queryKey: loadKey(address, expectedViewer, locale),
    queryFn: ({ signal }: { signal: AbortSignal }) => call(address, { expectedViewer, signal }),
    enabled: Boolean(path) && ready,
    staleTime: path ? staleTimeFor(path) : 0,
    /** The inbox is requested even while the browser reports that it is offline. */
    ...(INBOX.test(address) ? { networkMode: 'always' as const } : {}),
  }
}

import type { ApiCallOptions } from '../http/createApiClient'
import { loadKey } from './loadKey'
import { staleTimeFor } from './readPatterns'

/** The inbox is asked for even where the browser believes to be offline. */
const INBOX = /^\/api\/me\/notifications(?:\?|$)/

/** Reads what stands at a path. */
export type ReadCall<Data> = (path: string, options: ApiCallOptions) => Promise<Data>

/** How the cache makes one read. */
export function loadOptions<Data>(
  call: ReadCall<Data>,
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
    ...(INBOX.test(address) ? { networkMode: 'always' as const } : {}),
  }
}

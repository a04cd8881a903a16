import type { ApiCall } from '../http/createApiClient'
import { loadKey } from './loadKey'
import { staleTimeFor } from './readPatterns'

/** The inbox is asked for even where the browser believes to be offline. */
const INBOX = /^\/api\/me\/notifications(?:\?|$)/

/** How the cache makes one read. */
export function loadOptions<Data>(
  api: ApiCall,
  path: string | null | undefined,
  expectedViewer: string | null | undefined,
  locale: string,
  ready: boolean,
) {
  const address = path ?? ''
  return {
    queryKey: loadKey(address, expectedViewer, locale),
    queryFn: ({ signal }: { signal: AbortSignal }) => api<Data>(address, { expectedViewer, signal }),
    enabled: Boolean(path) && ready,
    staleTime: path ? staleTimeFor(path) : 0,
    ...(INBOX.test(address) ? { networkMode: 'always' as const } : {}),
  }
}

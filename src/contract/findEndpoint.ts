import { matchEndpoint, type EndpointDefinition } from './endpoint'
import { endpoints } from './endpoints'
import { initialEndpoints, noticePopupEndpoints } from './operations/initial'

/**
 * The operations that the app's first screens call. They are also in `endpoints`, but searching this short
 * list first is faster.
 */
const firstEndpoints: readonly EndpointDefinition[] = [
  ...Object.values(initialEndpoints),
  ...Object.values(noticePopupEndpoints),
]

export const findEndpoint = (method: string, path: string) =>
  matchEndpoint(firstEndpoints, method, path) ?? matchEndpoint(endpoints, method, path)
